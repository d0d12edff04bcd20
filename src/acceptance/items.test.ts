import { expect, test } from 'vitest'
import { faultOfItems, freshItem, itemResults, measure, measuredValues, readValues, spotCheckTotal } from './items'

const item = (low: unknown, high: unknown) =>
  freshItem({ nodeItemId: 'I3', itemName: '垂直度', isMainControl: '0', low: low as string, high: high as string })

test.each([
  // Typed, range, judgment, and what is sent.
  ['5', ['0', '10'], 1, '5'],
  ['12', ['0', '10'], 0, '12'],
  ['0,10', ['0', '10'], 1, '0,10'],
  ['-0.01', [0, 10], 0, '-0.01'],
  ['9，12,3', ['0', '10'], 0, '9,12,3'],
  ['1,,2', ['0', '10'], 1, '1,,2'],
  ['9', ['0', '10'], 1, '9'],
  ['1.50e1', ['-20', '-10'], 0, '1.50e1'],
  ['5', ['10', '0'], 0, '5'],
  [' 3 , ', ['1', '4'], 1, '3,'],
  // Nothing was measured.
  [',', ['0', '10'], -1, ''],
  ['', ['0', '10'], -1, ''],
])('%s in the range %j', (typed, [low, high], judgment, sent) => {
  const measured = measure(item(low, high), readValues(typed)!)
  expect([measured.isQualified, measured.rangeValue]).toEqual([judgment, sent])
})

test.each(['5a', '1;2', '3,四', '0x10', '1 2', 'NaN'])('%s is no measurement', typed => {
  expect(readValues(typed)).toBeUndefined()
})

test('each value is shown in its shortest form, and those outside the range stand out', () => {
  expect(measuredValues(measure(item('0', '10'), readValues('9.50，,12')!))).toEqual([
    { text: '9.5', fits: true },
    { text: '12', fits: false },
  ])
})

test('one main-control item that is not qualified stops a contractor, and fails a spot check', () => {
  const judged = (isQualified: number) => ({
    ...freshItem({ nodeItemId: 'I1', itemName: '', isMainControl: 1 }),
    isQualified,
  })
  const [good, bad] = [measure(item('0', '10'), ['5']), measure(item('0', '10'), ['11'])]
  const cases = [
    [[judged(1)], [good, item('0', '10')], undefined, 100],
    [[judged(1)], [bad], '验收项必须全部合格才能提交!', 100],
    [[judged(1), judged(-1)], [good], '主控项必须全部合格才能提交!', 0],
    [[judged(0)], [], '主控项必须全部合格才能提交!', 0],
    [[], [], undefined, 100],
  ] as const
  for (const [mainControl, general, fault, total] of cases) {
    expect(faultOfItems([...mainControl], [...general])).toBe(fault)
    expect(spotCheckTotal([...mainControl])).toEqual({ totalRate: total, rate: total - 100 })
  }
  expect(itemResults([judged(1)], [good, item('0', '10')])).toEqual([
    { isMainControl: 1, nodeItemId: 'I1', isQualified: 1 },
    { isMainControl: '0', nodeItemId: 'I3', rangeValue: '5', isQualified: 1 },
    { isMainControl: '0', nodeItemId: 'I3', rangeValue: '' },
  ])
})
