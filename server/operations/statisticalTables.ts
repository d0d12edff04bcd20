// The changes of each week, which somebody has to confirm.

import type { StatisticalTable } from '../../src/contract/changeOrders'
import { changesOf } from '../changes'
import { Refusal, type Operations } from '../operation'
import { todosOf } from '../todos'
import { part, type World } from '../world'

/** How many weeks wait for whom; those far back had no changes. */
const shares = { jt: 3, qy: 5, zjl: 104, cbbjl: 2 }

/**
 * Keeps just the period of each table by its id; the rows and totals are worked out anew at each
 * request.
 */
const tablesOf = part(() => new Map<string, Required<Pick<StatisticalTable, 'startDate' | 'endDate'>>>())

export function seed(world: World): void {
  for (const [account, count] of Object.entries(shares))
    for (let week = 0; week < count; week++) {
      const id = `TJ-${account}-${week + 1}`
      // Week 0 runs from 7 days ago to today, week 1 from 14 to 7 days ago, so one period ends
      // where the next begins.
      const [startDate, endDate] = [world.date(-7 * week - 7), world.date(-7 * week)]
      tablesOf(world).set(id, { startDate, endDate })
      // `servid` ties the to-do to its table, which lets the operations below mark it as read or
      // close it by the table's id.
      todosOf(world).add({
        account,
        servtype: 2,
        servparm: 9,
        servid: id,
        projectId: 'P001',
        messagetitle: '变更签证统计表待确认',
        messagecontent: `云栖花园 · ${startDate.slice(0, 10)} 至 ${endDate.slice(0, 10)}`,
        createtime: endDate,
        isread: week % 3 === 0 ? '0' : '1',
      })
    }
}

export default {
  'alterationVisa/queryAlterationVisaDetail': ({ world, person, body }): StatisticalTable => {
    const period = tablesOf(world).get(body.id)
    if (!period) throw new Refusal('该统计表不存在或已删除')
    // Comes after the check, so a missing table marks nothing as read.
    todosOf(world).read(person, undefined, body.id)
    const detailList = changesOf(world)
      .orders.filter(({ projectId }) => projectId === 'P001')
      .map(({ id, serialType, changeStyle, log }) => {
        // The first log entry gives the date. It is compared as text, so it needs the same format
        // as the period; a change exactly at `endDate` belongs to the following week.
        return { serialId: id, serialType, changeStyle, receivetime: log[0]!.done }
      })
      .filter(({ receivetime }) => receivetime >= period.startDate && receivetime < period.endDate)
    // Type 0 is a visa and the rest are alterations: 5 rows with 2 visas leave 3 alterations.
    const visaCount = detailList.filter(({ serialType }) => serialType === 0).length
    return {
      ...period,
      proName: '云栖花园',
      contractName: '云栖花园总承包工程施工合同',
      contractNo: 'HT-2025-018',
      alterationCount: detailList.length - visaCount,
      visaCount,
      detailList,
    }
  },

  'alterationVisa/confirmStatus': ({ world, person, body }) => todosOf(world).close(body.id, person.account),
} satisfies Operations
