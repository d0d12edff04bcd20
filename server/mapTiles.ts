// The ground of the sample's map, drawn: streets that go on from one picture to the next, with parks and water between them.

export function mapTile(zoom: number, x: number, y: number): string {
  const kind = Math.abs(Math.imul(x * 31 + y * 17 + zoom, 2654435761) >> 8) % 7
  const block = { 0: '#cfe6c4', 1: '#b9dcec' }[kind] ?? '#e9e6df'
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256"><rect width="256" height="256" fill="#f3f1ec"/>
<rect x="22" y="22" width="96" height="96" rx="6" fill="${block}"/><rect x="140" y="24" width="94" height="92" rx="6" fill="#ece9e2"/><rect x="24" y="142" width="92" height="90" rx="6" fill="#ece9e2"/><rect x="140" y="140" width="94" height="94" rx="6" fill="${kind === 2 ? '#cfe6c4' : '#e9e6df'}"/>
<path d="M128 0V256M0 128H256" stroke="#fff" stroke-width="14"/><path d="M0 0V256M0 0H256M256 0V256M0 256H256" stroke="${y % 4 === 0 ? '#fbe3a8' : '#fff'}" stroke-width="14"/></svg>`
}
