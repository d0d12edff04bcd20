// The works of which the M&E and the landscape plan show how far they are.

export interface WorkRates {
  title: string
  /** Tells the server which plan is meant. */
  type: number
  works: readonly (readonly [name: string, nodeType: string])[]
}

export const workRates: Record<'eleDetail' | 'gardenDetail', WorkRates> = {
  eleDetail: {
    title: '机电',
    type: 1,
    works: [
      ['外电施工', '71fdf1650582465c97b999aeaa51c820'],
      ['燃气工程', 'adf8bf3fd93f45638d3bf19e779ca6f3'],
      ['市政排水', 'a044930222814000b3c0a4bfa9789b4b'],
      ['消防工程', '7dd03ebdb2b24cfeb9c96f53b5fd3821'],
      ['弱电工程', '0b749e138e404cbd9ad573adfd4fbf94'],
      ['强电工程', 'f1befca4996744b695d12983512854ae'],
      ['室内电梯施工', '645377817332410db54dff8ffaa29e78'],
      ['防雷工程', 'eb760f449c054b6c948c8af83b4848e0'],
      ['楼层管线预埋施工', 'e1076cda3ef241e19c02e19976699c66'],
      ['市政给水', '8c7393877eb642da97b4ae820a8bdc5e'],
    ],
  },
  gardenDetail: {
    title: '园建',
    type: 2,
    works: [
      ['地形土', 'eedf4258dba841389190911d423a1c41'],
      ['种植土', '6c2436464ddb454783eb36d296df105d'],
      ['乔木', '5f49dcf4e14c46339684c14161a3a046'],
      ['铺装路', '0d2f21c99a6744aeb617119ade4f70e5'],
      ['消防街道', 'b921c69a84e145a3ac2106e239687f00'],
      ['灌木', 'dc8361d100264cab84b10ec5518b0105'],
      ['草皮', 'd87f02c4848f4f0e8c304c0cb6267286'],
      ['景观构筑', '4dde64c01d6b44c6be1dfdee32de4180'],
      ['部品安装', 'c5cb964b4f1a430fb4a9f55e8134afdb'],
    ],
  },
}
