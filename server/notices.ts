// What people publish to the projects of their choice: posts of the project circle, safety meetings among them, and project
// notices. It reaches the people of those projects, and its sender. News of the app itself comes the same way.
//
//   noticesOf(world).publish(sgy, { type: '1', title, content, range_value: 'P001', classify: '2', imgs })
//   noticesOf(world).listFor(gcs)

import { Refusal, type Fields } from './operation'
import type { Person } from './people'
import { projectsOf } from './projectPeople'
import { projects, type SampleProject } from './projects'
import { part, type World } from './world'

export interface Notice {
  id: string
  /** 0 project notice, 1 safety meeting, 2 project news, 3 personal post, 4 activity, 5 news of the app, 2018 the review of the year. */
  type: number
  /** Sub-type of a project notice. */
  classType: string
  /** Class of a safety meeting, "1" to "4". */
  classify: string
  title: string
  content: string
  imgs: string[]
  /** Account of the sender. */
  sender: string
  time: string
  projectIds: string[]
  /** Accounts of those who like it, in their order. */
  likes: string[]
  /** Accounts of those who have read it. */
  readers: string[]
}

export class Notices {
  /** Newest first. */
  private all: Notice[] = []
  private count = 0

  constructor(private readonly world: World) {}

  publish(person: Person, fields: Fields, time = this.world.date()): Notice {
    const { title, content, type, class_type = '', classify, imgs = [] } = fields
    const projectIds = String(fields.range_value ?? '')
      .split(',')
      .filter(Boolean)
    if (!title || !content || projectIds.length === 0) throw new Refusal('标题、内容和发送范围不能为空')
    const own = projectsOf(this.world, person).map(({ projectId }) => projectId)
    if (!projectIds.every(id => own.includes(id))) throw new Refusal('您没有所选项目的权限')
    const notice: Notice = {
      id: `M${String(++this.count).padStart(5, '0')}`,
      ...{ type: Number(type), classType: String(class_type), classify: String(classify || '') },
      ...{ title, content, imgs, sender: person.account, time, projectIds, likes: [], readers: [person.account] },
    }
    const place = this.all.findIndex(other => other.time <= time)
    this.all.splice(place < 0 ? this.all.length : place, 0, notice)
    return notice
  }

  listFor(person: Person): Notice[] {
    return this.all.filter(notice => reaches(notice, person))
  }

  find(person: Person, id: unknown): Notice {
    const notice = this.listFor(person).find(notice => notice.id === id)
    if (!notice) throw new Refusal('该内容不存在或已删除')
    return notice
  }

  before(time: string): Notice[] {
    return this.all.filter(notice => notice.time < time)
  }

  read(person: Person, id: unknown): Notice {
    const notice = this.find(person, id)
    if (!notice.readers.includes(person.account)) notice.readers.push(person.account)
    return notice
  }

  delete(person: Person, id: unknown): void {
    const notice = this.find(person, id)
    if (notice.sender !== person.account) throw new Refusal('只能删除自己发布的内容')
    this.all = this.all.filter(other => other !== notice)
  }

  /** How many safety meetings a project held on a day, "yyyy-MM-dd". */
  countMeetings(projectId: string, day: string): number {
    return this.all.filter(
      ({ type, projectIds, time }) => type === 1 && projectIds.includes(projectId) && time.startsWith(day),
    ).length
  }
}

export const noticesOf = part(world => new Notices(world))

function reaches({ sender, projectIds }: Notice, { account }: Person): boolean {
  return sender === account || projectsIn(projectIds).some(({ people }) => people.includes(account))
}

/** The names of the projects that it went to, as the app shows them. */
export function rangeOf({ projectIds }: Notice): string {
  return projectsIn(projectIds)
    .map(({ projectName }) => projectName)
    .join(',')
}

export function projectsIn(ids: string[]): SampleProject[] {
  return projects.filter(({ projectId }) => ids.includes(projectId))
}
