/** Where a place lies: its description without its own name, before which a plain ">" stands. */
export function placeAbove(roomdesc = ''): string {
  return roomdesc.replace('>', '&gt;').split('&gt;').slice(0, -1).join('&gt;')
}
