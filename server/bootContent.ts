// The picture of the app's start, and the announcements that are shown over the first main window.

import type { BootPage, BootPopup } from '../src/contract/startup'
import type { World } from './world'

const widths = [480, 750, 1080, 1440]

export function bootPages(world: World): BootPage[] {
  const current = { startTime: world.date(-30), endTime: world.date(30) }
  const pages = (['IOS', 'Android'] as const).flatMap(system =>
    widths.map(width => ({ system, imgUrl: `/sample/boot/oak-${width}.svg`, ...sizeOf(width), ...current })),
  )
  // Its time is over.
  const spring = { imgUrl: '/sample/boot/spring-1080.svg', startTime: world.date(-90), endTime: world.date(-60) }
  return [...pages, { system: 'Android', ...sizeOf(1080), ...spring }]
}

const sizeOf = (imgWidth: number) => ({ imgWidth, imgHeight: Math.round(imgWidth * 2.1) })

/** A building under construction in the evening, with a crane. */
export function bootPicture(width: number): string {
  const floors = Array.from({ length: 11 }, (_, floor) => {
    const windows = Array.from({ length: 5 }, (_, window) => {
      const lit = (floor * 7 + window * 3) % 5 < 2
      return `<rect x="${118 + window * 34}" y="${374 + floor * 36}" width="20" height="22" fill="${lit ? '#ffd27d' : '#2c6d92'}"/>`
    })
    return `<path d="M104 ${404 + floor * 36}h180" stroke="#0a4a6d" stroke-width="4"/>${windows.join('')}`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${Math.round(width * 2.1)}" viewBox="0 0 390 819" font-family="sans-serif" text-anchor="middle">
<defs><linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#0a4a6d"/><stop offset=".7" stop-color="#3f87ab"/><stop offset="1" stop-color="#f3c98b"/></linearGradient></defs>
<rect width="390" height="819" fill="url(#sky)"/>
<path d="M300 770V250M300 262H120M300 262h60M300 250l-150 12M300 250l56 12" stroke="#f6e7cf" stroke-width="5" fill="none"/>
<path d="M160 264v66" stroke="#f6e7cf" stroke-width="2"/>
<rect x="104" y="366" width="180" height="404" fill="#155b80"/>${floors.join('')}
<rect y="768" width="390" height="51" fill="#08364f"/>
<text x="195" y="130" font-size="44" font-weight="700" fill="#fff">栎工</text>
<text x="195" y="168" font-size="17" fill="#fff">每一处，都经得起细看</text></svg>`
}

/** Who is sent announcements: everybody else starts without one. */
const readers = ['qy', 'xmb']

export function bootPopups(account: string): BootPopup[] {
  if (!readers.includes(account)) return []
  return [
    {
      servid: 'N001',
      type: 1,
      title: '雨季施工安全提醒',
      content: '本周三至周五有持续降雨。请各项目检查基坑排水、临时用电和塔吊基础，并在周三中午前完成自查。',
    },
    {
      servid: 'N002',
      type: 2,
      url: '/pages/announcement.html',
      title: '栎工使用手册更新',
      content: '手册新增“离线记录问题”一章：没有信号时怎样记录、在哪里提交。',
    },
    { servid: 'N003', type: 2, title: '年度回顾', content: '这一年，您和栎工一起走过了哪些工地？打开年度回顾看一看。' },
  ]
}
