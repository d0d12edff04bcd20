// What the people of the sample have published: posts of every type, from one line to several paragraphs, with none to five
// pictures and none to four likes; and the safety meetings of three months.

import { noticesOf } from './notices'
import { photoAddress, type Scene } from './photos'
import type { World } from './world'

/**
 * Publishes the sample's notices through one store: announcements, two rounds of posts, and ninety
 * days of safety meetings. Dates are reckoned back from the world's present, and pictures, likes,
 * topics and senders follow from the indexes, so that every run with the same clock gives the same
 * notices. Marking the older ones as read comes last, because it goes over what has been published
 * by then.
 */
type Sample = [type: number, sender: string, projectIds: string, title: string, content: string, photos: Scene[]]

/** Newest first, several a day. */
const posts: Sample[] = [
  [
    2,
    'xmb',
    'P001,P004',
    '3#楼主体结构封顶',
    '今天上午十点，云栖花园3#楼最后一方混凝土浇筑完成，比计划提前六天。感谢禾川建筑的各位师傅，也感谢监理单位连续两夜的旁站。\n\n接下来进入二次结构和机电预埋阶段：\n1. 砌体材料明天进场，请各班组提前清理楼层。\n2. 施工电梯周四验收，验收前仍走楼梯。\n3. 样板层在12层，周五下午一起看。',
    ['done', 'rebar', 'edge'],
  ],
  [3, 'sgy', 'P001', '雨停了，继续干', '基坑的水下午抽干了。', ['edge']],
  [
    0,
    'gcs',
    'P001',
    '周六停水通知',
    '因市政管网检修，本周六8:00至18:00工地停水，请各班组提前储水，养护用水由水车供应。',
    [],
  ],
  [
    4,
    'qy',
    'P001,P002,P004',
    '“质量月”摄影活动开始投稿',
    '拍下你最满意的一道工序，写一句话说明好在哪里。每个项目选出三张，月底在项目部展出。',
    ['done', 'tiles', 'rebar', 'crack'],
  ],
  [
    2018,
    'qy',
    'P001,P002,P004,P005,P006',
    '2018，您与沐禾栎工发生的浪漫故事。',
    '沐禾栎工2018年度回顾：为工程奉献的人，时光不止，脚步不停',
    ['review'],
  ],
  [
    2,
    'gcs',
    'P001',
    '样板层瓷砖空鼓复查结果',
    '昨天返工的十二处全部合格。空鼓的原因是背胶没有干透就上墙，已经请班组在每层第一间先做试贴，由监理签字后再大面积施工。',
    ['tiles', 'crack', 'leak', 'rebar', 'done'],
  ],
  [3, 'jly', 'P001,P002', '夜间旁站', '凌晨两点的工地也很漂亮。', ['rebar', 'done']],
  [0, 'xmb', 'P004', '大门改道', '望江台西门明天起封闭，车辆改走南门。', []],
  [
    4,
    'zjl',
    'P001,P002,P004,P005,P006',
    '周五下午羽毛球赛',
    '地点在东江体育馆二楼，五点开始。每个项目出两对双打，球拍自带，晚饭公司准备。报名找各项目的综合岗，周三截止。',
    [],
  ],
  [2, 'zjl', 'P005', '千帆新城一期拿到施工许可证', '从取得土地到开工一共用了一百一十天。', ['edge', 'done']],
  [
    3,
    'gcs',
    'P001',
    '一个好办法',
    '用旧模板做的线管保护盒，浇筑时再也没有踩坏过。',
    ['rebar', 'done', 'edge', 'tiles'],
  ],
  [0, 'gcs', 'P001,P002', '台风蓝色预警', '塔吊今晚六点前停止作业，吊臂处于自由回转状态。', ['edge']],
]

const likers = ['gcs', 'xmb', 'jly', 'sgy']

const topics: [classify: string, title: string, content: string][] = [
  ['1', '临边洞口检查', '重点检查12层以上的临边防护和电梯井口，缺失的当天补齐。'],
  ['2', '高处作业交底', '安全带高挂低用，作业前检查挂点。六级以上大风停止作业。'],
  ['3', '塔吊顶升', '今天下午顶升两节，警戒区内不得有人，信号工两名。'],
  ['4', '新进场人员教育', '木工班八人进场，讲解现场路线、用电和急救点的位置。'],
]

/** How many meetings a project held on the days of a fortnight, counted back from yesterday. */
const meetings: Record<string, string> = {
  P001: '12101110112011',
  P002: '11111111111111',
  P004: '10010010010010',
  P005: '00000001000000',
}
const days = 90

/**
 * A sample with its class in front, so both lists share the order of the remaining fields.
 */
type Announcement = [classType: string, ...Sample]

/** Project notices of every kind, and news of the app; one every few days, newest first. */
const announcements: Announcement[] = [
  [
    '0',
    0,
    'jt',
    'P001,P002,P004,P005,P006',
    '雨季施工安全提醒',
    '本周三至周五有持续降雨。请各项目检查基坑排水、临时用电和塔吊基础，并在周三中午前完成自查。\n\n自查内容：\n  1. 基坑：排水沟、集水井、备用水泵\n  2. 用电：配电箱防雨、漏电保护\n  3. 塔吊：基础无积水，螺栓无松动',
    ['edge', 'leak', 'rebar', 'crack', 'done'],
  ],
  ['', 5, 'jt', 'P001,P002,P003,P004,P005,P006', '栎工2018年度回顾', '点击查看您与栎工的这一年。', []],
  [
    '1',
    0,
    'gcs',
    'P001',
    '3#楼周四拉闸检修',
    '周四 13:00 至 15:00，3#楼一级配电箱停电检修。',
    ['crack', 'edge', 'rebar', 'tiles'],
  ],
  [
    '',
    5,
    'jt',
    'P001,P002,P003,P004,P005,P006',
    '周六夜间系统维护',
    '周六 23:00 至次日 2:00 暂停服务。离线记录不受影响。',
    [],
  ],
  ['2', 0, 'xmb', 'P001,P004', '中考期间停工', '六月十三日、十四日全天停止产生噪声的作业。', []],
  ['3', 0, 'xmb', 'P001,P004', '停工结束，恢复施工', '各班组进场前先做安全检查。', ['done']],
]

const daysUnread = 7

export function addSampleNotices(world: World): void {
  const notices = noticesOf(world)
  // The names with underscores are those of the fields to publish, so they can be passed on in
  // shorthand.
  for (const [index, [class_type, type, sender, range_value, title, content, photos]] of announcements.entries()) {
    const fields = { type, class_type, title, content, range_value, imgs: photos.map(photoAddress) }
    // Two days apart, from 2 to 12 days ago. With the limit of daysUnread the first three stay
    // unread, and the fourth, 8 days old, counts as read.
    const notice = notices.publish(world.findPerson(sender)!, fields, world.date(-2 - index * 2))
    // The one that people are told of when the app starts.
    if (index === 0) notice.id = 'N001'
  }

  // The older ones tell of the same things half a month before.
  for (const round of [0, 1])
    for (const [index, [type, sender, range_value, title, content, photos]] of posts.entries()) {
      // Three posts a day: indexes 0 to 2 fall on yesterday, 11 on four days ago, and the second
      // round lies 15 days further back. Within a day the hours go down, 17, 14, 11, to keep the
      // newest first: index 4 is two days ago at 14:24.
      const day = world.date(-(Math.floor(index / 3) + round * 15 + 1), 'yyyy-MM-dd')
      const notice = notices.publish(
        world.findPerson(sender)!,
        { type, title, content, range_value, class_type: type === 0 ? '0' : '', imgs: photos.map(photoAddress) },
        `${day} ${17 - (index % 3) * 3}:${20 + index}:08`,
      )
      // Gives 0, 2, 4, 1, 3 likes in turn, never more than there are likers.
      notice.likes = likers.slice(0, (index * 2) % 5)
    }

  // The fortnight repeats: days 1 and 15 both read the first digit, and a 0 holds no meeting. The
  // place is the project's position in the record, so reordering the projects shifts their topics,
  // times and pictures.
  for (const [place, [projectId, counts]] of Object.entries(meetings).entries())
    for (let day = 1; day <= days; day++)
      for (let meeting = 0; meeting < Number(counts[(day - 1) % counts.length]); meeting++) {
        // Adding the meeting's number gives two on one day different topics: day 2 of P001 takes
        // the third and the fourth.
        const [classify, title, content] = topics[(day + meeting + place) % topics.length]!
        // Meetings start an hour apart from 7 on. The 0 before the hour allows for three a day at
        // most; a fourth would give "010". Minutes run from 10 to 49 and so have two digits: day 2
        // of P002 gives 10 + 15, that is 07:25.
        const time = `${world.date(-day, 'yyyy-MM-dd')} 0${7 + meeting}:${10 + ((day + place * 13) % 40)}:00`
        // One picture if day and place add up to an even number, otherwise two.
        const imgs = (['meeting', 'edge'] as const).slice(0, 1 + ((day + place) % 2)).map(photoAddress)
        const fields = { type: 1, classify, title, content, range_value: projectId, imgs }
        notices.publish(world.findPerson(day % 3 === 0 ? 'sgy2' : 'sgy')!, fields, time)
      }

  const everybody = world.people.map(({ account }) => account)
  // Each notice gets a list of its own; with a shared one, a reader added to one notice would
  // appear in all of them.
  for (const notice of notices.before(world.date(-daysUnread))) notice.readers = everybody.slice()
}
