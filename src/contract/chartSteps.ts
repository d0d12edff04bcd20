// The steps that the rooms of a building can show, by discipline and group.

interface StepGroup {
  /**
   * The number in brackets is plain text that nothing computes, so whoever adds or removes a step
   * has to change it by hand. It counts the entries of `steps`, including those without an id:
   * '室外地面(2)' stands over two steps although neither has one, and '消防(3)' over three that all do.
   * The brackets are ASCII in some titles and full-width in others, as in '强电（5）', so code that
   * wants the number should take the length of `steps` instead of parsing the text. Where `before`
   * is set, the title may be no more than the number, as in '(2)'.
   */
  title: string
  /** A text that stands before the title. */
  before?: 'ID_PILE'
  /** One without an id of its own can't be shown. */
  steps: readonly (readonly [name: string, id?: string])[]
}

/**
 * `chartStepNames` below is derived from this list once, when the module loads, so the list has to
 * stand before it, and a step added here needs no second entry there. Each pair is turned round on
 * the way: ['砌筑', 'd8d67aa6fedd483697f0588b6caaf480'] becomes that id as key with '砌筑' as value. A
 * step with a missing or empty id yields no entry, so the group '室外地面(2)' adds nothing. Ids must
 * be unique across all tabs, since the later of two equal ones would replace the earlier name.
 * Name and id are both strings, so the compiler won't notice when they are swapped.
 */
export const chartSteps: readonly { tab: string; groups: readonly StepGroup[] }[] = [
  {
    tab: '土建(36)',
    groups: [
      {
        before: 'ID_PILE',
        title: '(2)',
        steps: [
          ['桩基工程验收', '132f2dd76def4557baeff7c7dad0774f'],
          ['地下室预留预埋及施工缝设置', '7bafcb51e131416fba20469545f8d992'],
        ],
      },
      {
        title: '砼(PC)(3)',
        steps: [
          ['钢筋保护层', '7d4603da66fc4f5685dbcb731b55baef'],
          ['混凝土结构外观质量首次验收', '5d175ecb91e04e5faff76ed833d6e9ce'],
          ['混凝土结构外观质量二次验收', 'c22330a1c66140ee86eb4c015a5c2b22'],
        ],
      },
      {
        title: '室外地面(2)',
        steps: [['室外地面（水泥花砖）验收'], ['室外地面（大理石、花岗岩）验收']],
      },
      {
        title: '内墙板（砌筑）(3)',
        steps: [
          ['砌筑', 'd8d67aa6fedd483697f0588b6caaf480'],
          ['预制内墙板首次验收', '1bb9ecc1680743628126ddaeda1b78d4'],
          ['预制内墙板二次验收', 'ffc7476498894ed3b7102f632193c50d'],
        ],
      },
      {
        title: '幕墙(2)',
        steps: [
          ['幕墙首次验收', '5207600f1c06415eacdd1bb6cf3d57ef'],
          ['幕墙二次验收', 'e104493562834d6e9a6a2fcc476410f1'],
        ],
      },
      {
        title: '铝合金(2)',
        steps: [
          ['铝合金门窗首次验收', '39f4315721a949e7b6bee2e1619e7fdd'],
          ['铝合金门窗二次验收', 'fa80dde4f1654328849330fc8c736807'],
        ],
      },
      {
        title: '钢筋(4)',
        steps: [
          ['地下室钢筋工程梁板', '34f7ae396f9a4e2d811be532fc60fbef'],
          ['地下室钢筋工程墙柱', '0feb579fe14645edab698a1613af51e4'],
          ['主体钢筋工程梁板', 'abb1bf08357445f1ad04af4b611e6408'],
          ['主体钢筋工程墙柱', 'f2b2c8918a8b4e48a0b9080876bd52dd'],
        ],
      },
      {
        title: '防水(3)',
        steps: [
          ['防水卷材验收', '557571e201c2457e818e5be72f8ba737'],
          ['防水涂料验收', 'a5a8fef5fa314ac8a0bfc8425dadaad8'],
          ['闭水试验验收', '752b8d65fa4e493581f95e2186c909b5'],
        ],
      },
      {
        title: '地坪(2)',
        steps: [
          ['地坪工程（混凝土）验收', '9810bfffd85e444fb9d6f90220ed34f6'],
          ['地坪工程（环氧树脂、固化剂、金刚砂）验收', '58247fb3d73544c9a31793864e98f244'],
        ],
      },
    ],
  },
  {
    tab: '机电(12)',
    groups: [
      {
        title: '消防(3)',
        steps: [
          ['风管系统安装验收（送排风、防排烟）', '0484d040dcf64ce890f92c0e8d7505ac'],
          ['室内消火栓系统安装验收', '1c2cd9dfa94d4eefa6e1f625585c9369'],
          ['消防喷淋系统安装验收', '2893c3b973cb4eed8cfa2dc69ecf2669'],
        ],
      },
      {
        title: '强电（5）',
        steps: [
          ['管内穿线和槽盒内敷线检验', 'cc10b04eb5f54c89bbd7c727bf34ed74'],
          ['开关、插座安装检验', '85ed441987d04020a6f71804d8f71d68'],
          ['预留预埋工程施工质量', '95e4ae44dd1b4556b10ccfb2bf58c130'],
          ['预埋电气安装验收（拆模后）', '319dbdb6b00e4b9491a66750da61344d'],
          ['预埋电气安装验收（拆模前)', '8a519b443d72425baf146ce494304bbb'],
        ],
      },
      {
        title: '给排水（4）',
        steps: [
          ['给水管道及配件安装验收', 'c90de5f34fe24123a06995c2c204f7dc'],
          ['排水管道及配件安装验收', '176d4e67e9064f29871d7b12ea80bb26'],
          ['预留水暖安装验收（拆模后）', '02f985d7c0204ff39ac56c32141bdb4a'],
          ['预留水暖安装验收（拆模前）', 'f68e53fd31d441a3816ec02549ec4451'],
        ],
      },
    ],
  },
  {
    tab: '装修(9)',
    groups: [
      {
        title: '部品安装(4)',
        steps: [
          ['木地板工程验收', '5a1ef1bd99f342e282e6d5b0d3b4fd78'],
          ['橱柜收纳工程首次验收', 'dfca42a40e574d74bdd0f2bf3b40903a'],
          ['橱柜收纳工程二次验收', '4130d23a6de74a0681878013b7e5cb3a'],
          ['橱柜收纳工程三次验收', '9928e93ab2544362ad612067967f531c'],
        ],
      },
      {
        title: '木工(2)',
        steps: [
          ['轻钢龙骨验收', '258f4f7fee304d70a1a6539f1705eed0'],
          ['隔墙石膏板验收', 'c0c9c1cd94274a06b21cce659c4fee0a'],
        ],
      },
      {
        title: '泥水(2)',
        steps: [
          ['地砖粘贴工程验收', 'b38fbc6a4c274a4ca3bdfb05aca7346c'],
          ['墙砖粘贴工程验收', 'b0bd0c1b6c714638b121ba67fca8e074'],
        ],
      },
      {
        title: '油漆(1)',
        steps: [['油漆工程质量验收', 'd627a5f620104d9988be92b61d02bc47']],
      },
    ],
  },
]

/** All that can be shown, by their ids. */
export const chartStepNames: Record<string, string> = Object.fromEntries(
  chartSteps.flatMap(({ groups }) =>
    groups.flatMap(({ steps }) => steps.flatMap(([name, id]) => (id ? [[id, name]] : []))),
  ),
)
