// The four regions of the group as plain shapes, without borders, in a frame of 670 × 550.

export interface RegionShape {
  id: string
  name: string
  /** Where its button points to. */
  left: number
  top: number
  shape: string
  /** The part of the frame that its own map shows. */
  frame: string
}

export const regions: RegionShape[] = [
  {
    ...{ id: '11', name: '中西部区域', left: 300, top: 400, frame: '45 125 360 375' },
    shape:
      'M60 190C120 120 230 150 330 180C360 240 365 260 372 285C382 315 388 350 384 385C380 410 370 440 340 470C260 500 170 470 130 400C90 340 40 270 60 190Z',
  },
  {
    ...{ id: '8', name: '北方区域', left: 455, top: 230, frame: '320 30 310 270' },
    shape:
      'M330 180C380 120 430 60 520 40C600 40 640 90 610 140C570 190 540 220 535 270C480 290 420 290 372 285C360 250 345 210 330 180Z',
  },
  {
    ...{ id: '9', name: '上海区域', left: 505, top: 320, frame: '362 262 216 142' },
    shape: 'M372 285C420 290 480 290 535 270C570 300 585 340 560 390C500 400 440 395 384 385C388 350 382 315 372 285Z',
  },
  {
    ...{ id: '10', name: '南方区域', left: 450, top: 485, frame: '330 378 240 150' },
    shape: 'M384 385C440 395 500 400 560 390C560 440 510 500 430 520C380 525 345 505 340 470C370 440 380 410 384 385Z',
  },
]
