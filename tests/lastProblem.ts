/** What carries over to the next problem: it only needs a deadline and a photo. */
export const lastProblem = {
  roomId: 'P001-01-F01-U1-103',
  roomdesc: '云栖花园>一期>1#楼>一单元>103',
  stagesInfo_itemId: 'P001-01',
  bugtypeid: 'KD01-LX002-1-2-1-1-1',
  bugtypedesc: '装饰工程>墙面工程>抹灰>空鼓',
  newSelectPersonId: 'sgy',
  newSelectUserName: '石大勇',
}
