// Samples of products: the kinds that there are, what people have entered, and what the owner says to it.

import type { Sample } from '../../src/contract/libraries'
import { pageOf, Refusal, type Fields, type Operations } from '../operation'
import type { Person } from '../people'
import { projectsOf } from '../projectPeople'
import { samplesOf, sampleTrades } from '../samples'
import type { World } from '../world'

/**
 * Serves the samples of one project as a list, one by one, and for entry and review. `listed`
 * chooses between two views, the samples returned to their author and all the others, and `shown`
 * strips the fields that the contract type lacks. A new sample is entered only after the project
 * is found among the person's own.
 */
export default {
  'templet/templettype': () => ({ templetTypeList: sampleTrades }),

  'templet/templetitemlist': ({ world, person, body }) => ({
    templateInfoBeanlist: pageOf(listed(world, person, body), body).map(shown),
  }),

  'templet/templetitemdetail': ({ world, body }) => {
    const sample = samplesOf(world).find(body.id)
    // `shown` removes `imgs`, so the pictures travel beside the sample.
    return { templateInfoBeanlist: [shown(sample)], imageList: sample.imgs }
  },

  'templet/templetconfirm': ({ world, person, body }) => samplesOf(world).review(person, body),

  'templet/create': ({ world, person, body }) => {
    const isOpen = projectsOf(world, person).some(({ projectId }) => projectId === body.R_projectid)
    if (!isOpen) throw new Refusal('您没有该项目的权限')
    samplesOf(world).enter(person, body.R_projectid, body)
  },
} satisfies Operations

function listed(world: World, person: Person, { projectid, showStatus, ...body }: Fields) {
  const { templetTypeId, qureyParam = '', auditStatus = '', sort } = body
  const samples = samplesOf(world).all.filter(({ projectId }) => projectId === projectid)
  // Returned samples are seen only by their author, and this view ignores the other filters and
  // `sort`.
  if (showStatus === '2') return samples.filter(({ returned, author }) => returned && author === person.account)

  // The search text has to occur in the company's name or in the model; a sample with neither text
  // is not found even by an empty search.
  const found = samples.filter(
    sample =>
      !sample.returned &&
      (!templetTypeId || sample.templetTypeId === templetTypeId) &&
      (!auditStatus || String(sample.templateStatus) === auditStatus) &&
      [sample.coopCompanyName, sample.useModel].some(text => text?.includes(qureyParam)),
  )
  // The stored order counts as descending, so only "asc" turns it round.
  return sort === 'asc' ? found.reverse() : found
}

function shown({ projectId, author, returned, imgs, ...sample }: ReturnType<typeof listed>[number]): Sample {
  return sample
}
