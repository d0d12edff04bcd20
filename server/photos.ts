// Photos from the sample's sites, drawn: what people show when they report a problem or a finished step, and in their posts.

import encodeQR from 'qr'

/** What each photo shows; `photoAddress` gives its address. */
const scenes = {
  /** A crack in a plastered wall. */
  crack: room(
    '#cfc9be',
    '#9c8f7d',
    path('M430 60L452 150 424 232 470 330 448 420 492 540 478 640', 5) + path('M452 330L540 372 566 430', 3),
  ),
  /** A damp stain under a ceiling. */
  leak: room(
    '#dcd8cf',
    '#8a7f70',
    '<g fill="#8d7446" opacity=".45" filter="url(#soft)"><ellipse cx="560" cy="120" rx="230" ry="96"/><ellipse cx="640" cy="180" rx="130" ry="110"/></g><path d="M600 250v170M664 260v110" stroke="#8d7446" stroke-width="6" opacity=".35"/>',
  ),
  /** Reinforcement that the concrete doesn't cover. */
  rebar: room(
    '#a9a9a5',
    '#7b7a76',
    '<path d="M240 250Q420 180 640 240T760 430Q600 520 400 480T240 250" fill="#6c6a66"/><path d="M280 290L740 300M270 350L750 364M300 410L720 426M360 240V480M480 222V492M600 232V486" stroke="#7a4527" stroke-width="13"/>',
  ),
  /** Tiles, one of them broken. */
  tiles: `<rect width="960" height="720" fill="#b9bec0"/>${grid()}<path d="M320 240L420 300 402 352 480 400 480 240z" fill="#e4e2dc"/><path d="M330 240L420 300 402 352 480 402" fill="none" stroke="#5c5a55" stroke-width="4"/>`,
  /** A storey's edge without a railing. */
  edge: `<rect width="960" height="720" fill="#b8cddb"/><path d="M0 330H960V560H0z" fill="#8fa08c"/><path d="M0 720V520L620 440H960V720z" fill="#9d9a92"/><path d="M120 0H210V560L120 575zM700 0H780V470H700z" fill="#b3afa6"/><path d="M210 520L420 490" stroke="#c2542f" stroke-width="10"/>`,
  /** A finished step: rows of reinforcement before the concrete comes. */
  done: `<rect width="960" height="720" fill="#a88d63"/><g stroke="#6d4a35" stroke-width="12">${Array.from({ length: 14 }, (_, line) => `<path d="M${line * 74} 0L${line * 84 - 60} 720M0 ${line * 56}L960 ${line * 56 + 20}"/>`).join('')}</g>`,
  /** Products as their suppliers show them: rolls of bitumen, boards of insulation, pipes. */
  membrane: store(
    [180, 400, 620].map(
      x =>
        `<rect x="${x - 80}" y="180" width="160" height="400" rx="20" fill="#2e3134"/><ellipse cx="${x}" cy="190" rx="80" ry="34" fill="#4a4f53"/><ellipse cx="${x}" cy="190" rx="34" ry="14" fill="#17191b"/>`,
    ),
  ),
  boards: store(
    [0, 1, 2, 3, 4].map(
      row =>
        `<path d="M${180 + row * 6} ${500 - row * 66}h560l60 -40v-54h-560l-60 40z" fill="${row % 2 ? '#d9c27a' : '#cdb567'}"/>`,
    ),
  ),
  pipes: store(
    Array.from({ length: 12 }, (_, index) => {
      const [x, y] = [250 + (index % 4) * 150 + (Math.floor(index / 4) % 2) * 75, 520 - Math.floor(index / 4) * 130]
      return `<circle cx="${x}" cy="${y}" r="72" fill="#e9edf0"/><circle cx="${x}" cy="${y}" r="50" fill="#59636b"/>`
    }),
  ),
  /** A crew in helmets before the day's work. */
  meeting: `<rect width="960" height="720" fill="#c3d2da"/><path d="M0 250H960V560H0z" fill="#2f7f5f"/><path d="M0 250H960M0 330H960M0 410H960" stroke="#e9efe9" stroke-width="5"/><path d="M0 560H960V720H0z" fill="#a59b8b"/>${Array.from({ length: 7 }, (_, place) => worker(90 + place * 130, place % 2 === 0 ? 330 : 360, place === 3)).join('')}`,
}

/** The review of the year, with a code that leads to it. */
const code = encodeQR('https://example.com/review/2018', 'raw')
const dots = code.flatMap((line, y) => line.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : '')))
const review = `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="1200" viewBox="0 0 750 1200" font-family="sans-serif" text-anchor="middle" fill="#fff"><rect width="750" height="1200" fill="#0b5c86"/><path d="M0 760L130 620 250 700 420 480 560 640 750 540V1200H0z" fill="#084766"/><text x="375" y="170" font-size="72" font-weight="700">2018年度回顾</text><text x="375" y="250" font-size="34">为工程奉献的人，时光不止</text><text x="375" y="390" font-size="30">您走过6个工地，记录了214个问题</text><rect x="225" y="800" width="300" height="300"/><path transform="translate(225 800) scale(${300 / code.length})" d="${dots.join('')}" fill="#000"/></svg>`

export type Scene = keyof typeof scenes | 'review'

export function photoAddress(scene: Scene): string {
  return `/sample/photos/${scene}.svg`
}

/** By file name. */
export const photoFiles = new Map([
  ...Object.entries(scenes).map(([name, scene]) => [`${name}.svg`, photograph(scene)] as const),
  ['review.svg', review],
])

/** Grain and a darker rim make a drawing look taken. */
function photograph(scene: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="720" viewBox="0 0 960 720"><defs><filter id="grain" x="0" y="0" width="1" height="1"><feTurbulence type="fractalNoise" baseFrequency=".55" numOctaves="3"/><feColorMatrix values="0 0 0 0 .2 0 0 0 0 .18 0 0 0 0 .16 0 0 0 .55 -.12"/></filter><filter id="soft"><feGaussianBlur stdDeviation="22"/></filter><radialGradient id="rim" r=".8"><stop offset=".55" stop-opacity="0"/><stop offset="1" stop-opacity=".5"/></radialGradient></defs>${scene}<rect width="960" height="720" filter="url(#grain)"/><rect width="960" height="720" fill="url(#rim)"/></svg>`
}

function room(wall: string, floor: string, content: string): string {
  return `<rect width="960" height="720" fill="${wall}"/><path d="M0 640L960 610V720H0z" fill="${floor}"/>${content}`
}

function store(products: string[]): string {
  return `<rect width="960" height="720" fill="#c3cbd0"/><path d="M0 560H960V720H0z" fill="#98a1a7"/>${products.join('')}`
}

function path(line: string, width: number): string {
  return `<path d="${line}" fill="none" stroke="#3f3a33" stroke-width="${width}" stroke-linejoin="round"/>`
}

function grid(): string {
  const tiles = Array.from({ length: 30 }, (_, index) => [(index % 6) * 160, Math.floor(index / 6) * 160])
  return tiles.map(([x, y]) => `<rect x="${x! + 3}" y="${y! + 3}" width="154" height="154" fill="#d9dcdb"/>`).join('')
}

function worker(x: number, y: number, leads: boolean): string {
  return `<path d="M${x - 52} 720V${y + 120}q0-50 52-50t52 50V720z" fill="${leads ? '#d8622a' : '#355a78'}"/><path d="M${x - 52} ${y + 190}h104" stroke="#e7e25c" stroke-width="14"/><circle cx="${x}" cy="${y + 24}" r="34" fill="#d3a07c"/><path d="M${x - 46} ${y + 14}a46 42 0 0 1 92 0z" fill="${leads ? '#fff' : '#f2b705'}"/>`
}
