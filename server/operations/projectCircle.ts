// The project circle: what people publish, who likes it, and how regularly projects hold their safety meetings.

import type { CompanyMeetings, MeetingDays, Post, ProjectMeetings } from '../../src/contract/projectCircle'
import { noticesOf, rangeOf, type Notice } from '../notices'
import { pageOf, type Operations } from '../operation'
import type { Person } from '../people'
import { projectsOf } from '../projectPeople'
import { projects, type SampleProject } from '../projects'
import { addSampleNotices } from '../sampleNotices'
import type { World } from '../world'

/**
 * Answers requests about published notices and safety meetings by reading and changing the notices
 * that `noticesOf(world)` holds. Lists start from what is listed for the person, are narrowed by
 * the request, cut to a page and only then turned into posts. A like changes the notice itself,
 * and the new list of likes goes back as JSON text. The meeting figures all rest on one count per
 * project and day, from which come the rates for 7, 30 and 90 days and the averages per company.
 */
export const seed = addSampleNotices

/**
 * The keys are values of a notice's `classify`; one that isn't listed here gives a post with an
 * empty `classifyName`.
 */
const meetingClasses: Record<string, string> = { 1: '危险源', 2: '安全交底', 3: '大型机械安拆', 4: '进场安全教育' }

export default {
  'NoticeMessage/add': ({ world, person, body }) => void noticesOf(world).publish(person, body),

  'NoticeMessage/delete': ({ world, person, body }) => noticesOf(world).delete(person, body.noticeMessageID),

  /** `isSelfSend` 100 asks for the reader's own posts. */
  'project_cycle/project_cycle_list': ({ world, person, body }) => {
    // `type` may be one value or an array; wrapping and flattening make a list of both, and
    // `Number` lets "1" match the numeric type of a notice. A missing `type` becomes NaN, which
    // matches no real type, so the list is then empty.
    const types = [body.type].flat().map(Number)
    const isWanted = ({ type, sender }: Notice) =>
      types.includes(type) && (Number(body.isSelfSend) !== 100 || sender === person.account)
    return postsOf(world, person, noticesOf(world).listFor(person).filter(isWanted), body)
  },

  'project_cycle/conferencelist': ({ world, person, body: { date, classify, projectid, ...page } }) => {
    // A filter that is empty or missing lets everything through. `date` is compared with the
    // beginning of the time, so a shorter text covers a longer span.
    const isWanted = (notice: Notice) =>
      notice.type === 1 &&
      (!date || notice.time.startsWith(date)) &&
      (!classify || notice.classify === String(classify)) &&
      (!projectid || notice.projectIds.includes(projectid))
    return postsOf(world, person, noticesOf(world).listFor(person).filter(isWanted), page)
  },

  'project_cycle/add_laud': ({ world, person, body }) => {
    const notice = noticesOf(world).find(person, body.noticeMEssageId)
    // An account stands in the list at most once, so a repeated request leaves the likes as they
    // are.
    if (!notice.likes.includes(person.account)) notice.likes.push(person.account)
    return asText({ data: likesOf(world, notice) })
  },

  'project_cycle/cancel_laud': ({ world, person, body }) => {
    const notice = noticesOf(world).find(person, body.laudid)
    // Taking back a like that was never given changes nothing, and the answer is still the full
    // list.
    notice.likes = notice.likes.filter(account => account !== person.account)
    return asText({ data: likesOf(world, notice) })
  },

  /** Projects where the field `linecompanyid` is there, though it be null; otherwise companies. */
  'project_cycle/count': ({ world, person, body }) => {
    const own = projectsOf(world, person)
    return asText({ data: 'linecompanyid' in body ? countProjects(world, own) : countCompanies(world, own) })
  },

  'project_cycle/project_count': ({ world, person, body }) => {
    const own = projectsOf(world, person).filter(({ companyId }) => companyId === body.linecompanyid)
    return asText({ data: countProjects(world, own) })
  },

  'project_cycle/detail_count': ({ world, body: { projectid } }) => {
    const project = projects.find(({ projectId }) => projectId === projectid)
    // An unknown project gives an empty object in the text instead of a refusal.
    if (!project) return asText({})
    // Index 0 is today and index 89 the oldest day, so the index serves as `daysAgo` further down.
    // The list includes today, while the rates begin with yesterday: `near90_sub` looks at days 1
    // to 90, the list at days 0 to 89.
    const days = Array.from({ length: 90 }, (_, back) => world.date(-back, 'yyyy-MM-dd'))
    return asText({
      near7_sub: rateOf(world, project, 7),
      near30_sub: rateOf(world, project, 30),
      near90_sub: rateOf(world, project, 90),
      today: meetingsOf(world, project, 0) > 0 ? '今日已提交' : '今日未提交',
      date_json_90: days.map((date, back) => ({ date, submit_count: meetingsOf(world, project, back) })),
    } satisfies MeetingDays)
  },
} satisfies Operations

/** Some operations answer with JSON in a text. */
function asText(data: object) {
  // The caller's own `data` ends up inside the string, so a reader has to parse `data` and then
  // take `data` from the result.
  return { data: JSON.stringify(data) }
}

function postsOf(world: World, reader: Person, notices: Notice[], page: object) {
  // Paging comes before the mapping, so people are looked up only for the posts of the page.
  return { data: pageOf(notices, page).map(notice => postOf(world, reader, notice)) }
}

/**
 * The result depends on the reader: `isLaud` and `isShowDelete` compare the reader's account with
 * the likes and the sender, so a post made for one person can't be reused for another.
 */
function postOf(world: World, reader: Person, notice: Notice): Post {
  const { id, type, classify, title, content, imgs, time, likes } = notice
  // The sender must still be among the people of the world, since the fields below are read from
  // that record without a check.
  const sender = world.findPerson(notice.sender)!
  return {
    ...{ id, type, title, content, imgs, sendTime: time },
    classifyName: meetingClasses[classify] ?? '',
    sendUserName: sender.userName,
    sendUserPhoto: sender.photo,
    sendUserAccount: sender.account,
    sendUserType: Number(sender.isKeldo),
    rangeValue: rangeOf(notice),
    laudlist: likesOf(world, notice),
    isLaud: likes.includes(reader.account) ? 1 : 0,
    isShowDelete: sender.account === reader.account ? 1 : 0,
  }
}

function likesOf(world: World, { likes }: Notice) {
  // A notice keeps only accounts; names are looked up for each answer, in the order in which the
  // likes were given.
  return likes.map(account => {
    const { userName, isKeldo } = world.findPerson(account)!
    return { laudUserAccount: account, laudUserName: userName, userType: Number(isKeldo) }
  })
}

/**
 * `tday` is the number of today's meetings, whereas `cnt` is a percentage over the seven days
 * before today.
 */
function countProjects(world: World, listed: SampleProject[]): ProjectMeetings[] {
  return listed.map(project => ({
    id: project.projectId,
    projectname: project.projectName,
    tday: meetingsOf(world, project, 0),
    cnt: rateOf(world, project, 7),
  }))
}

function countCompanies(world: World, listed: SampleProject[]): CompanyMeetings[] {
  // The set keeps each company once, in the order in which its first project is listed.
  return [...new Set(listed.map(({ companyId }) => companyId))].map(companyid => {
    // Each id was taken from `listed`, so `own` has at least one project: `own[0]` exists and the
    // division below is never by zero.
    const own = listed.filter(({ companyId }) => companyId === companyid)
    const { areaName: areaname, companyname } = own[0]!
    // The average is taken over rates that are already rounded: two projects with 43 and 100 give
    // 143 / 2 = 71.5, which becomes 72.
    const sum = own.reduce((sum, project) => sum + rateOf(world, project, 7), 0)
    return { areaname, companyid, companyname, cnt: Math.round(sum / own.length) }
  })
}

/** The share of the last days that had a meeting; today isn't over. */
function rateOf(world: World, project: SampleProject, days: number): number {
  // `day + 1` starts with yesterday. `filter(Boolean)` drops the days without a meeting, so two
  // meetings on one day count once: with 3 such days out of 7 the rate is 300 / 7, rounded to 43.
  const held = Array.from({ length: days }, (_, day) => meetingsOf(world, project, day + 1)).filter(Boolean)
  return Math.round((held.length * 100) / days)
}

function meetingsOf(world: World, { projectId }: SampleProject, daysAgo: number): number {
  return noticesOf(world).countMeetings(projectId, world.date(-daysAgo, 'yyyy-MM-dd'))
}
