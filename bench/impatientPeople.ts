// People who don't wait for answers. Between the tap and the answer they go back and do something else: with the same
// problem, another one, in another project; or a colleague logs in on their phone. Now and then the phone ends the app behind
// a form. What goes out must be what was on the screen at the tap.

import { placesOf } from '../server/places'
import { problemsOf } from '../server/problems'
import type { RequestFields } from '../src/core/server/requestFields'
import { pictureAt, randomNumbers, sendWaiting, work, type Site } from './badSite'

/** They share a phone. */
const accounts = ['sgy', 'sgy2']

const projects = [
  {
    ...{ projectId: 'P001', projectName: '云栖花园', officeCode: 'OC-1', projectOfficeCode: 'POC-1' },
    ...{ roleCode: 'SGY', roleName: '施工员' },
  },
  {
    ...{ projectId: 'P002', projectName: '临港物流园', officeCode: 'OC-2', projectOfficeCode: 'POC-2' },
    ...{ roleCode: 'JSFZR', roleName: '技术负责人' },
  },
]
type Project = (typeof projects)[number]

/** What a form is about. */
interface Subject {
  project: Project
  url: 'bugs_fixchangepeople_URL' | 'addQuestion_URL'
  params: RequestFields
  /** Nothing for a new problem. */
  bugid: string
}

interface Task {
  account: string
  subject: Subject
  /** No other task has it. */
  text: string
  hasPhoto: boolean
}

/** What is another one at the next tap, while the answer to the former is still out. */
const changes: ('account' | 'subject')[][] = [[], ['subject'], ['subject'], ['account'], ['account', 'subject']]

export async function hurry(site: Site, seed: number, number: number) {
  const random = randomNumbers(seed)
  const oneOf = <T>(things: T[]): T => things[Math.floor(random() * things.length)]!
  const { all } = problemsOf(site.world)
  const problems = projects.flatMap(({ projectId }) =>
    all
      .filter(problem => problem.projectId === projectId && problem.bugstatus === 1 && !problem.nodestatus)
      .slice(0, 2),
  )
  const subjects = [...problems.map(handOn), ...projects.map(newProblem)]
  let current = { account: accounts[0]!, subject: subjects[0]! }
  const tasks: Task[] = []
  const arrived = () => {
    const texts = all.flatMap(({ steps }) => steps.map(({ personid, infodesc }) => `${personid} ${infodesc}`))
    return texts.filter(text => tasks.some(task => text.endsWith(` ${task.text}`)))
  }
  const isThere = (task: Task) => arrived().includes(nameOf(task))
  /** Whoever has the phone has the problems, too. */
  const letDo: Site['let'] = (account, doing, about) => {
    for (const problem of problems) problem.fixpersonid = account
    return site.let(account, doing, about)
  }

  for (let index = 0; index < number; index++) {
    const another = { account: accounts.find(account => account !== current.account), subject: oneOf(subjects) }
    current = { ...current, ...Object.fromEntries(oneOf(changes).map(what => [what, another[what]])) }
    const task = { ...current, text: `第${index}件`, hasPhoto: random() < 0.5 }
    tasks.push(task)
    const use = { ...task, enters: true, opensAbove: oneOf(projects), sendsList: random() < 0.2 }
    if (random() < 0.2) {
      while (!(await letDo(task.account, useForm, { ...use, hearsAnswers: random() < 0.5 })));
      await site.endApp(task.account)
      use.enters = false
    }
    while (!isThere(task) && !(await letDo(task.account, useForm, { ...use, taps: true })));
    if (index % 20 === 19) for (const account of accounts) await letDo(account, sendWaiting)
  }

  // A later action on a problem replaces one that still waits.
  const isLast = ({ account, subject }: Task, index: number) =>
    !subject.bugid || !tasks.slice(index + 1).some(later => later.account === account && later.subject === subject)
  const isMissing = (task: Task, index: number) => isLast(task, index) && !isThere(task)
  for (let run = 0; run < 20 && tasks.some(isMissing); run++)
    for (const account of accounts) await letDo(account, sendWaiting)

  const shown = new Set(tasks.map(task => shownOf(site, task)))
  const sent = site.arrived.filter(({ path }) => work.test(path)).map(({ body }) => sentOf(site, body))
  return {
    what: 'Submissions of people who don’t wait',
    sent: tasks.filter((task, index) => isLast(task, index) || isThere(task)).map(nameOf),
    arrived,
    differing: sent.filter(request => !shown.has(request)),
  }
}

function nameOf({ account, text }: Task): string {
  return `${account} ${text}`
}

// --- What they do --------------------------------------------------------------------------------------------------------

/** To themselves: so it stays their turn, and each action can arrive. */
function handOn({ bugid, projectId }: { bugid: string; projectId: string }): Subject {
  const project = projects.find(project => project.projectId === projectId)!
  return { project, bugid, url: 'bugs_fixchangepeople_URL', params: { bugid } }
}

function newProblem(project: Project): Subject {
  const { projectId: projectid } = project
  const [room] = placesOf(projectid).rooms
  const params = {
    ...{ projectid, projectitemid: `${projectid}-01`, roomid: room!.roomId, roomdesc: room!.roomName },
    ...{ bugtypeid: 'KD01-LX002-1-2-1-1-1', bugtypedesc: '装饰工程>墙面工程>抹灰>空鼓', locationpoint: [] },
    ...{ askdate: '2030-01-01', fixpersonid: 'sgy', checkpersonid: 'jly', isClimate: '1' },
  }
  return { project, bugid: '', url: 'addQuestion_URL', params }
}

interface Use extends Task {
  /** Otherwise it has come back after the phone had ended the app. */
  enters: boolean
  taps?: boolean
  /** All answers come before the phone ends the app. */
  hearsAnswers?: boolean
  /** In which something else is looked at before the tap. */
  opensAbove: Project
  /** What waits is being sent meanwhile. */
  sendsList: boolean
}

/** In the browser. */
async function useForm({ account, subject, text, hasPhoto, ...use }: Use): Promise<true> {
  const { application, ownRows, problemOutbox, queueRun, switchProject, writeFile, ...parts } = window.parts
  const moment = () => new Promise(resolve => setTimeout(resolve, 20))
  const has = (desc: string) => async () =>
    (await ownRows(problemOutbox)).some(({ params }) => JSON.parse(params).desc === desc)
  if (await has(text)()) return true

  if (use.sendsList) {
    const rows = await ownRows(problemOutbox)
    void queueRun(problemOutbox).start(
      application,
      rows.map(({ id }) => id),
    )
  }
  const { project, url, params, bugid } = subject
  switchProject(project)
  const { form, enter, submit, goBack } = parts.openForm(bugid)
  if (use.enters) {
    const photo = `photo/20260103093000-${text.replace(/\D/g, '')}.jpg`
    if (hasPhoto) await writeFile(photo, new Blob([text]))
    await enter({ id: bugid || text, desc: text, photos: hasPhoto ? [photo] : [] })
  }
  if (!use.taps) {
    // It takes people longer to open the camera than the phone to write down what they have entered.
    await new Promise(resolve => setTimeout(resolve, 300))
    if (!use.hearsAnswers) return true
    parts.delayAnswers(false)()
    for (const { id } of await ownRows(problemOutbox)) while (await parts.isUnderWay(problemOutbox, id)) await moment()
    return true
  }

  switchProject(use.opensAbove)
  const { id, desc, photos } = form
  const shown = { viewName: url, viewData: {}, extendData: { title: '空鼓', location: '' } }
  const fields = { ...params, personid: account, desc, bugdesc: desc }
  const letEarlierIn = parts.delayAnswers(true)
  submit(problemOutbox, parts.outboxRow({ id, url: parts[url], params: fields, photos, ...shown })).catch(() => {})
  goBack()
  const isWritten = has(desc)
  for (let tries = 0; tries < 500 && !(await isWritten()); tries++) await moment()
  letEarlierIn()
  return true
}

// --- What went out -------------------------------------------------------------------------------------------------------

/** All that a request says of its content, its person and its project, with the watermark of its photo. */
function shownOf({ world }: Site, { account, subject, text, hasPhoto }: Task): string {
  const { projectId, projectName, officeCode, projectOfficeCode, roleName } = subject.project
  const photo = hasPhoto ? [text, projectName, `${world.findPerson(account)!.userName}(${roleName})`] : []
  return [account, projectId, officeCode, projectOfficeCode, text, ...photo].join()
}

function sentOf(site: Site, { token, R_projectid, officeCode, projectOfficeCode, desc, imgs = [] }: RequestFields) {
  const photos = (imgs as string[]).flatMap(address => {
    const texts = [...address.matchAll(/#text_([\w-]+)/g)].map(([, text]) => Buffer.from(text!, 'base64url').toString())
    return [pictureAt(site, address), ...texts.slice(0, 2)]
  })
  return [site.world.personOf(token)?.account, R_projectid, officeCode, projectOfficeCode, desc, ...photos].join()
}
