// What waits for the people of the sample, in every kind that the app can open. The objects of a kind that has an area
// of its own on this server, as problems have, are made there, with their to-dos.

import type { NewMessage, Todos } from './todos'
import { projects, type SampleProject } from './projects'
import type { World } from './world'

interface Kind extends Pick<NewMessage, 'servtype' | 'servparm' | 'messagetitle'> {
  contents: string[]
}

/** Every other kind of to-do that leads to a window. */
export const kinds: Kind[] = [
  { servtype: 6, servparm: 1, messagetitle: '注册待审批', contents: ['禾川建筑 · 施工员 · 李山青'] },
  { servtype: 8, servparm: 1, messagetitle: '项目权限待审批', contents: ['青垣建设 · 马行远 · 望江台'] },
]

/** How many to-dos somebody has, and of which types; without types of every kind. */
const shares: [account: string, count: number, types?: number[]][] = [
  ['gcs', 54],
  ['xmb', 8, [8]],
]

export function addSampleTodos(todos: Todos, world: World): void {
  for (const [account, count, types] of shares) {
    const own = kinds.filter(({ servtype }) => !types || types.includes(servtype))
    for (let index = 0; index < count; index++) todos.add(sample(world, account, own[index % own.length]!, index))
  }
}

function sample(world: World, account: string, kind: Kind, index: number): NewMessage {
  const { contents, ...message } = kind
  const { projectId, projectName } = projectOf(account, index)
  return {
    ...message,
    account,
    servid: `${account}-${kind.servtype}-${index}`,
    projectId,
    messagecontent: `${projectName} · ${contents[index % contents.length]}`,
    createtime: world.date(-age(index)),
    mark: index % 7 === 0 ? '1' : '0',
    isread: index % 3 === 0 ? '0' : '1',
  }
}

/** Days: a few of today, some of yesterday, then further and further back, the last ones of an earlier year. */
function age(index: number): number {
  return index < 5 ? index / 100 : index < 12 ? 1 + index / 100 : index < 60 ? index / 2 : index * 8
}

/** Mostly the first project; now and then one that the person has no longer. */
function projectOf(account: string, index: number): SampleProject {
  const usual = ['P001', 'P001', 'P002', 'P001', 'P005'][account === 'one' ? 0 : index % 5]
  const id = account === 'hk' || index % 23 === 11 ? 'P003' : usual
  return projects.find(({ projectId }) => projectId === id)!
}
