// How records of places say where they lie: the names above them, with "&gt;" between.

/** Out of the names above a place: "云栖花园&gt;一期&gt;1#楼". */
export function describePath(names: readonly string[]): string {
  return names.map(name => name.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;')).join('&gt;')
}

/** Where a place lies: its description without its own name, before which a plain ">" stands. */
export function placeAbove(roomdesc = ''): string {
  return roomdesc.replace('>', '&gt;').split('&gt;').slice(0, -1).join('&gt;')
}
