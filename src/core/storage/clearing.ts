// Removes what the phone holds of the server's data. What somebody has recorded and not sent yet is never touched.

import { olderActionPages } from '@/contract/olderProblems'
import type { RecordKey, TextKey } from '@/contract/store'
import { deleteFile } from '@/platform/files/files'
import { getText, removeKeys, setText, storedKeys } from '@/platform/store'
import type { AppWindow } from '../window/AppWindow'
import { SQLite_exeSql, SQLite_selSql, SQLite_transaction, type Step } from './database'
import { documentFolder } from './documents'
import { problemChoices } from '../problems/problemChoices'
import { markWaitingPlaces } from './waitingPlaces'

/** Emptied for each project whose stage tree is stored. */
const tablesOfProjects = [
  'roomInfo',
  'floorManager',
  'projectPersonData',
  'projectFloorData',
  'projectPileData',
  'projectBasementData',
  'projectAreaData',
  'externalWallsData',
]

/** Dropped whole; whoever writes them creates them again. */
const droppedTables = [
  'correctiveUser',
  'houseTypeInfo',
  'nodeFromInfo',
  'questionKindFromInfo',
  'houseNodeInfoTemp',
  'sitePlanData',
  'new_relplan_nodetype_list',
  'new_plan_task_find',
  'new_relnodeitem_list',
  'listTeamGroups',
  'listTeamGroupUserInfos',
]

const removedKeys = [
  // The projects, and the region chosen in the report centre.
  'projectList',
  'currentProId',
  'currentProName',
  'areaId',
  'areaName',
  // Caches of older versions.
  'quesTypeInfo',
  'nodetypeList',
  'question_id_new',
  'dataTag',
  'commonIssueList_1',
  'commonIssueList_2',
  'projectPerson',
  ...problemChoices,
]

/**
 * What a clearing leaves to the person who asks for it, and nobody must find who comes next: pages with their login token or
 * their number in the address, people and their numbers, records in hand, and what they may decide.
 */
const personalKeys = [
  ...(['outerLink', 'registerParams', 'contact_personbaseinfo', 'registerUserList.personInfoList'] as const),
  ...(['CCPersonSelectArr', 'personSelectPersonId', 'classSelectArr', 'classSelectPersonId'] as const),
  ...(['dealIssueMsg', 'issueWatiListViewData', 'historyNodeList', 'releaseData', ...olderActionPages] as const),
  ...(['completeHandList', 'responsibilityOwnList', 'blameList', 'floorListBeanList', 'approveList'] as const),
  ...(['allAuthorityDetailInfo', 'findUserForHandOverList', 'tipInfoList'] as const),
] satisfies (TextKey | RecordKey)[]

/** Emptied for the next person, of whatever project they know: the first is also filled without a download. */
const tablesOfPeople = ['projectPersonData', 'projectPersonDataNew', 'fixpersonData', 'checkpersonData', 'ccpersonData']

/** Stage trees, unfinished downloads and versions of drawing packages: a key for each project. */
const removedMarks = ['projectInfo_', 'currentProZip', 'projectVersionId_']

const stageTree = 'projectInfo_'
const drawingPackage = 'localZip_'

/**
 * Clears the downloaded reference data of all projects, with their drawings, the project list and what was chosen for a
 * problem. Answers when all of it is gone; rejects with `DatabaseFailure` when the database kept its part.
 */
export async function delAppData(): Promise<void> {
  try {
    await delProjectData()
  } finally {
    await delBaseData()
  }
}

/** For a database that has lost what was downloaded: the phone no longer says that it holds any project. */
export async function forgetDownloads(): Promise<void> {
  remove(storedKeys().filter(key => key.startsWith(stageTree)))
  await markWaitingPlaces()
}

/** The same at the user's wish: they are told when it is done. */
export async function clearCache(window: AppWindow): Promise<void> {
  window.toastText('ID_LOADING_IN')
  try {
    await window.whileOpen(delAppData())
    window.openToastText('ID_CLEAR_IS_COMPLETE')
  } catch (error) {
    window.closeToast()
    throw error
  }
}

declare module '@/contract/store' {
  interface StoredTexts {
    /** "1" until what another account has left is gone. */
    clearsAfterUser: '1'
  }
}

/** At a login: removes what another account has left. */
export async function clearAfterOtherUser(account: string): Promise<void> {
  const former = getText('lastUserName')
  if (former && former !== account) {
    // First, also when the database fails; where the store is full, there is room for the mark only then.
    removeKeys(...personalKeys)
    setText('clearsAfterUser', '1')
  }
  await finishClearing()
}

/** Also at each start: the phone may have been switched off in between. */
export async function finishClearing(): Promise<void> {
  if (!getText('clearsAfterUser')) return
  await delAppData()
  const present = new Set(await tableNames())
  await SQLite_transaction(
    tablesOfPeople.filter(name => present.has(name)).map(name => ({ sql: `DELETE FROM ${name}` })),
  )
  forgetInspections()
  await markWaitingPlaces()
  removeKeys('clearsAfterUser')
}

/**
 * What the older inspection remembers of a place and a step, under keys that begin with both ids. Only their ends are known;
 * the record itself has none, but always others beside it.
 */
function forgetInspections(): void {
  const end = /(majPro|normalPro|submit|Result)$/
  remove(
    storedKeys()
      .filter(key => end.test(key))
      .flatMap(key => [key, key.replace(end, '')]),
  )
}

async function delProjectData(): Promise<void> {
  const present = new Set(await tableNames())
  const projects = storedKeys()
    .filter(key => key.includes(stageTree))
    .map(key => [key.split(stageTree)[1]!])
  const steps: Step[] = [
    ...tablesOfProjects
      .filter(name => present.has(name))
      .map(name => ({ sql: `DELETE FROM ${name} WHERE proId = ?`, rows: projects })),
    ...droppedTables.filter(name => present.has(name)).map(name => ({ sql: `DROP TABLE ${name}` })),
    // Places and marks without a form; "1" waits to be sent, and a form that was left half-filled says how urgent it is.
    ...(present.has('pointQuestionInfo')
      ? [{ sql: `DELETE FROM pointQuestionInfo WHERE trim(form_flag) IS NOT '1' AND coalesce(ifhurry, '') = ''` }]
      : []),
  ]
  await SQLite_transaction(steps)
  // Marks the places that wait in this queue, so that none is queued twice.
  if ((await SQLite_selSql('SELECT id FROM waiteNodeList LIMIT 1')).length === 0) remove(['saveRoomIds'])
}

async function delBaseData(): Promise<void> {
  remove(removedKeys)
  remove(storedKeys().filter(key => removedMarks.some(mark => key.includes(mark))))
  for (const key of storedKeys().filter(key => key.startsWith(drawingPackage))) {
    // The key of what couldn't be removed stays, and the next clearing tries again.
    if (await removeFolder(`drawings/${key.slice(drawingPackage.length)}`)) remove([key])
  }
  // Drawings that were kept when they were shown, and the last document.
  await removeFolder('cachepic')
  await removeFolder(documentFolder)
}

async function removeFolder(folder: string): Promise<boolean> {
  try {
    await deleteFile(folder)
    return true
  } catch (error) {
    console.warn('A folder could not be removed', folder, error)
    return false
  }
}

/** Drops every table, queues included, one after another; one that fails doesn't keep the others. */
export async function dropAllSqliteTable(): Promise<void> {
  for (const name of await tableNames()) {
    try {
      await SQLite_exeSql(`DROP TABLE "${name}"`)
    } catch (error) {
      console.warn('A table could not be dropped', name, error)
    }
  }
}

async function tableNames(): Promise<string[]> {
  const rows = await SQLite_selSql<{ name: string }>(
    `SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite\\_%' ESCAPE '\\'`,
  )
  return rows.map(({ name }) => name)
}

/** Some of the keys are only known to older versions. */
function remove(keys: string[]): void {
  removeKeys(...(keys as (TextKey | RecordKey)[]))
}
