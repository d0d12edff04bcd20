// What the older forms are filled from. `ChoiceSheet` shows one of these, and `onChosen` tells what was chosen there:
//
//   const { picking, pick } = usePicking()
//   onChosen(win, sheets.LC, (name, id) => Object.assign(form, { conpany: name, lcId: id }))
//
//   <ListRow title="一线公司" @click="pick(sheets.LC)" />
//   <ChoiceSheet v-model="picking" />

import { shallowRef } from 'vue'
import type { Channel } from '@/contract/channels'
import type { TextKey } from '@/contract/store'
import {
  getCompanyList_URL,
  getProjectInfo_URL,
  getProjectItem_URL,
  getProjectItemFloor_URL,
  getRelatedList_URL,
} from '@/core/server/endpoints'
import type { AppWindow } from '@/core/window/AppWindow'
import { useWindow } from '@/core/window/useWindow'
import { getRecord, getText, removeKeys, setText } from '@/platform/store'
import { stationRoles } from '../scope'
import { ask, readLineCompanies, readPosts, type Choice } from '../ways'

/** How a choice reaches the form. */
interface HandBack {
  /** They take the name and the id of the choice; those of several are joined by ",". A post has an id beside its role's. */
  keys: readonly [name: TextKey, id: TextKey, post?: TextKey]
  /** What they hold is out of date then. */
  ends?: readonly TextKey[]
  /** Says that the keys were written. */
  news: readonly [channel: Channel, message: string]
}

export interface Sheet extends HandBack {
  /** Gives nothing after a failure. */
  read: (win: AppWindow) => Promise<SheetChoice[] | undefined>
  /** The key that must hold something, and what the user is told when it doesn't. */
  needs?: readonly [key: TextKey, otherwise: string]
  /** Several can be chosen. The first of these keys that is there, also with the empty text, names those chosen before. */
  marks?: readonly TextKey[]
  /** Without any of these keys all are marked. */
  marksAll?: boolean
}

export interface SheetChoice extends Omit<Choice, 'post'> {
  /** Its rows come after a tap on the name of their group. */
  group?: string
  /** The id of the post itself. */
  managementId?: string
}

const stageMissing = '请先选择分期.'

/** For people who ask for an account or an authority. */
export const sheets = {
  LC: { read: lineCompanies, keys: ['lcName', 'lcId'], news: ['LCSUB', 'LC'] },
  PI: {
    needs: ['lcId', '请先选择公司.'],
    read: win =>
      ask(win, getProjectInfo_URL, { companyId: getText('lcId') }, 'projectList', 'projectId', 'projectName'),
    keys: ['piName', 'piId'],
    news: ['PISUB', 'PI'],
  },
  FQ: {
    needs: ['piId', '请先选择项目.'],
    read: win => ask(win, getProjectItem_URL, { projectId: getText('piId') }, 'itemList', 'itemId', 'itemName'),
    keys: ['fqName', 'fqId'],
    news: ['FQSUB', 'FQ'],
  },
  PF: {
    needs: ['fqId', stageMissing],
    read: buildingsOf('fqId'),
    keys: ['pfName', 'pfId'],
    news: ['PFSUB', 'PF'],
    marks: ['pfName'],
  },
  CC: {
    needs: ['fqId', stageMissing],
    read: win => ask(win, getCompanyList_URL, { itemId: getText('fqId') }, 'list', 'companyId', 'companyName'),
    keys: ['ccName', 'ccId'],
    news: ['CCSUB', 'CC'],
  },
  GW: { read: builders, keys: ['gwName', 'gwId'], news: ['GWSUB', 'GW'] },
  JS: {
    needs: ['gwFlag', '请先选择岗位.'],
    read: win => posts(win, '', getText('gwFlag')),
    keys: ['jsName', 'jsId', 'addManagementId'],
    news: ['JSSUB', 'JS'],
  },
} satisfies Record<string, Sheet>

/** For whoever decides about their application. */
export const approvalSheets = {
  GW: { read: builders, keys: ['apprGwName', 'apprGwId'], news: ['APPRGWSUB', 'APPRGW'] },
  JS: {
    needs: ['apprGwFlag', '请先选择岗位.'],
    read: win => posts(win, getText('companyNameParam'), getText('apprGwFlag')),
    keys: ['apprJsName', 'apprJsId', 'registerManagementId'],
    news: ['APPRJSSUB', 'APPRJS'],
  },
  PF: {
    needs: ['apprNameId', stageMissing],
    read: buildingsOf('apprNameId'),
    keys: ['apprPfName', 'apprPfId'],
    news: ['APPRPFSUB', 'APPRPF'],
    marks: ['apprPfName', 'workRange'],
  },
} satisfies Record<string, Sheet>

/** Begins with the buildings of the authority that is being changed. */
export const ownBuildings: Sheet = { ...sheets.PF, marks: ['pfName', 'projectFloorName'], ends: ['projectFloorName'] }

/** Begins with the buildings that an authority was asked for, or what its approver has made of them. */
export const wantedBuildings: Sheet = {
  ...approvalSheets.PF,
  marks: ['afterEdit', 'workRangeArr', 'workFloor'],
  ends: ['afterEdit', 'workRangeArr'],
}

/** Of a colleague, from whom the applicant takes them over. */
export const buildingsToHandOver: Sheet = {
  read: async () =>
    getRecord('floorListBeanList')?.map(({ floorId, floorName }) => ({ id: floorId, name: floorName })) ?? [],
  keys: ['number', 'numId'],
  news: ['workRange', 'APPRPF'],
  marks: ['number'],
  marksAll: true,
}

/** The colleague whose work the applicant takes over is chosen in windows of their own. */
export const handoverPerson: HandBack = { keys: ['apprJjrName', 'apprJjrId'], news: ['APPRJJRSUB', 'APPRJJR'] }

export function usePicking() {
  const win = useWindow()
  const picking = shallowRef<Sheet>()

  /** Opens a sheet, unless something else must be chosen before. */
  function pick(sheet: Sheet) {
    const [key, otherwise] = sheet.needs ?? []
    if (key && !getText(key)) win.toast(otherwise!)
    else picking.value = sheet
  }
  return { picking, pick }
}

/** @param take is given what the keys of the sheet hold, in their order */
export function onChosen(
  win: AppWindow,
  { keys, news: [channel] }: HandBack,
  take: (name: string, id: string, postId: string) => void,
): void {
  win.subscribe(channel, () => {
    const [name, id, postId] = keys
    take(getText(name), getText(id), postId ? getText(postId) : '')
  })
}

/** "-1" stands for nothing, too. */
export function isChosen(id: string): boolean {
  return id !== '' && id !== '-1'
}

/** Writes what was chosen, then says so. */
export function handBack(win: AppWindow, { keys, ends = [], news }: HandBack, chosen: readonly SheetChoice[]): void {
  const [name, id, postId] = keys
  removeKeys(...ends)
  setText(name, chosen.map(({ name }) => name).join(','))
  setText(id, chosen.map(({ id }) => id).join(','))
  if (postId) setText(postId, chosen[0]?.managementId ?? '')
  win.publish(...news)
}

// --- What is listed ------------------------------------------------------------------------------------------------------

async function lineCompanies(win: AppWindow): Promise<SheetChoice[] | undefined> {
  const companies = await readLineCompanies(win)
  return companies?.map(({ companyId, companyName, areaName }) => {
    return { id: companyId, name: companyName, group: areaName }
  })
}

function buildingsOf(stage: TextKey) {
  return (win: AppWindow) =>
    ask(win, getProjectItemFloor_URL, { itemId: getText(stage) }, 'floorList', 'floorId', 'floorName')
}

function builders(win: AppWindow) {
  return ask(win, getRelatedList_URL, {}, 'relatedList', 'id', 'name')
}

async function posts(win: AppWindow, company: string, flag: string): Promise<SheetChoice[] | undefined> {
  const groupCode = stationRoles[Number.parseInt(flag)]
  if (!groupCode) return []
  const read = await readPosts(win, company, groupCode)
  return read?.map(({ roleId, managementId, managementName }) => ({ id: roleId, name: managementName, managementId }))
}
