// Rows that several lists have in their tables of messages: `[toProblem, toReceipt, ...]`. The first ones are of to-dos, which
// their windows offer to decide; notifications only tell.

import type { MessageRoute } from './messageRoutes'
import { findReceiptPage } from './receiptPage'

// --- To-dos ------------------------------------------------------------------------------------------------------------

/** Problems: rectification, acceptance, approval of a delay. */
export const toProblem: MessageRoute = {
  types: [1, 11, 14],
  parms: [1, 2, 4],
  leads: (open, { servid }) => open('issueDetail', { handOff: { allQuestionItem: { bugid: servid } } }),
}

/** Process reports and samples. */
export const toAcceptance: MessageRoute = {
  types: [7, 13],
  leads: (open, { projectId, servid }, { roleCode }) =>
    open('supervisorAcceptance', {
      handOff: { nodeParamsforDetails: { projectId, manyId: servid, stastId: '', roleCode } },
    }),
}

export const toChangeOrder: MessageRoute = {
  types: [2],
  parms: [1, 6],
  leads: (open, { servid, messageid }) => open('changeOrderConf', { handOff: { serialId: servid, messageid } }),
}

/** In the older windows: confirmations of finished work, and instructions that wait to be issued. */
export const toOlderInstruction: MessageRoute[] = [
  {
    types: [2],
    parms: [3, 4],
    leads: (open, { servid, messageid }) =>
      // The message names the completion; its instruction is for the server to find.
      open('instructionOrderConf', { handOff: { sureId: servid, finishCommandId: '', messageid } }),
  },
  {
    types: [2],
    parms: [7],
    leads: (open, { servid, messageid }) => open('instructionOrderInfo', { handOff: { sureId: servid, messageid } }),
  },
]

/**
 * Places that were reported together, in the older inspection, and those that came back from it.
 * @param returned the page on which they are reported again
 */
export function toOlderInspection(types: number[], returned: 'entering' | 'backLogListToEntering'): MessageRoute[] {
  const pages = { 0: returned, 1: 'getNodeDetail', 2: 'getNodeDetailSubmitJia' } as const
  return Object.entries(pages).map(([parm, page]) => ({
    types,
    parms: [Number(parm)],
    leads: (open, { servid, nodetypeid, messageid, projectId }) =>
      open(page, {
        handOff: { nodelistid: servid, nodeTypeId: nodetypeid, messageid, jia_proid: projectId || '' },
      }),
  }))
}

/** The statistical table of changes and visas. */
export const toChangeTable: MessageRoute = {
  types: [2],
  parms: [9],
  leads: (open, { servid, messageid }) =>
    open('statisticalTable', {
      window: 'instructionOrderInfo',
      handOff: { alterationVisaDetailId_messageid: messageid, alterationVisaDetailId: servid },
    }),
}

/** Goods receipts of supervisor, supplier, contractor and owner. */
export const toReceipt: MessageRoute = {
  types: [3],
  parms: [6, 7, 8, 9],
  async leads(open, { servid, messageid }, { window }) {
    const page = await findReceiptPage(window, { receiveId: servid })
    if (!page) return
    open(page, {
      handOff: {
        'armourWoodConfirmConf.receiveId': servid,
        'armourWoodConfirmConf.servid': servid,
        'armourWoodConfirmConf.closeFlag': '1',
        'armourWoodConfirmConf.messageid': messageid,
      },
    })
  },
}

/** Requisitions of material. */
export const toRequisition: MessageRoute = {
  types: [3],
  parms: [1, 3, 5, 10],
  leads: (open, { servid, messageid }) =>
    open('armourForWoodConf', {
      handOff: {
        'armourForWoodConf.orderId': servid,
        'armourForWoodConf.closeFlag': '1',
        'armourForWoodConf.messageid': messageid,
      },
    }),
}

/** Registrations, in the older window. */
export const toOlderRegistration: MessageRoute = {
  types: [6],
  parms: [1],
  leads: (open, { servid }) => open('userRegisterApprDetail', { handOff: { registerApproveId: servid } }),
}

/** Applications for a project. */
export const toAuthority: MessageRoute = {
  types: [8],
  parms: [1],
  leads: (open, { servid }) => open('changeApproval', { handOff: { registerApproveId: servid } }),
}

// --- Notifications -----------------------------------------------------------------------------------------------------

export const ofClaim: MessageRoute = {
  types: [10],
  parms: [1],
  atOnce: true,
  leads: (open, { servid }) => open('claimForm_detail', { handOff: { claimDemageId: servid } }),
}

export const ofControlPoint: MessageRoute = {
  types: [8],
  parms: [1],
  atOnce: true,
  leads: (open, { servid }) =>
    open('controlPointNotificationDetail', { handOff: { controlPointNotificationDetailId: servid } }),
}

/** Scopes of responsibility. */
export const ofAuthority: MessageRoute = {
  types: [8],
  parms: [2],
  atOnce: true,
  leads: (open, { messageid }) =>
    open('responsibilityAuthorityNotice', { handOff: { responsibilityAuthorityNoticeId: messageid } }),
}

export const ofReceipt: MessageRoute = {
  types: [3],
  parms: [7, 8, 9, 11],
  leads: (open, { servid, messageid }) =>
    open('armourWoodConfirmConf', {
      handOff: { 'armourWoodConfirmConf.receiveId': servid, 'armourWoodConfirmConf.messageid': messageid },
    }),
}

export function ofRequisition(types: number[], parms: number[]): MessageRoute {
  return {
    types,
    parms,
    leads: (open, { servid, messageid }) =>
      open('armourForWoodConf', {
        handOff: { 'armourForWoodConf.orderId': servid, 'armourForWoodConf.messageid': messageid },
      }),
  }
}

/** Process reports and samples. */
export const ofAcceptance: MessageRoute = {
  types: [7, 13],
  leads: (open, { projectId, servid, messageid }, { roleCode }) =>
    open('acceptanceDetail', {
      handOff: { nodeParamsforDetails: { projectId, manyId: servid, stastId: '', roleCode, messageId: messageid } },
    }),
}

/** Change orders, instructions and finished work, in the older windows. */
export const ofOlderChange: MessageRoute[] = [
  {
    types: [2],
    parms: [5, 6],
    leads: (open, { servid, messageid }) =>
      open('changeOrderConf2', { window: 'changeOrderConf', handOff: { serialId: servid, messageid } }),
  },
  {
    types: [2],
    parms: [2],
    leads: (open, { servid, messageid }) =>
      open('instructionOrderInfo2', { window: 'instructionOrderInfo', handOff: { sureId: servid, messageid } }),
  },
  {
    types: [2],
    parms: [8],
    leads: (open, { servid, messageid }) =>
      open('instructionOrderConf2', { window: 'instructionOrderConf', handOff: { sureId: servid, messageid } }),
  },
]

export const ofProblem: MessageRoute = { ...toProblem, parms: [1, 2, 3] }
