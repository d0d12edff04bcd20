// The stage whose schedule is shown. The home lets the user choose it, and every window that it opens reads it here; one that
// comes before the server has told which stages have a plan waits for that:
//
//   const stage = useRecord(() => chosenStage(win))
//
//   <RecordView v-slot="{ value }" :record="stage">...value.stage, or nothing where no stage has a plan...</RecordView>

import type { Stage } from '@/contract/places'
import { plannedStages } from '@/core/projects/plannedStages'
import { isSame, listProcess } from '@/core/values/values'
import type { AppWindow } from '@/core/window/AppWindow'
import { getRecord, getText, removeKeys, setRecord, setText } from '@/platform/store'

export const noPlanText = '当前项目分期下未导入项目计划！'

export interface StageChoice {
  stage?: Stage
}

/** Gives nothing when the server has not answered. */
export async function chosenStage(win: AppWindow): Promise<StageChoice | undefined> {
  const isPlanned = getText('isPlanStaging')
  if (!isPlanned) return askStages(win)
  return { stage: isPlanned === 'Y' ? getRecord('projectStagingItemData') : undefined }
}

/** Asks the server which stages have a plan. Whoever has chosen one keeps it; otherwise the first of them is chosen. */
export async function askStages(win: AppWindow): Promise<(StageChoice & { stages: Stage[] }) | undefined> {
  const projectId = getText('currentProId')
  const { ok, stages } = await win.whileOpen(plannedStages(win, projectId))
  if (!ok) return undefined
  const inOrder = stages.sort((one, other) => numberOf(one) - numberOf(other) || 0)
  const chosen = getText('projectStagingItemId')
  const known = getRecord(`projectInfo_${projectId}`) ?? []
  const stage = known.find(({ itemId }) => isSame(itemId, chosen)) ?? inOrder[0]
  if (stage) chooseStage(stage)
  else {
    forgetStage()
    setText('isPlanStaging', 'N')
  }
  return { stages: inOrder, stage }
}

export function chooseStage(stage: Stage): void {
  setText('projectStagingItemId', stage.itemId)
  setRecord('projectStagingItemData', stage)
  setText('isPlanStaging', 'Y')
}

/** The stage is handed over with its buildings: nobody has to look them up. */
export function buildingsIn({ floorData }: Stage) {
  return listProcess(floorData).map(({ floorId, floorName, floorType }) => ({
    id: floorId,
    name: floorName,
    type: floorType,
  }))
}

export function forgetStage(): void {
  removeKeys('isPlanStaging', 'projectStagingItemId', 'projectStagingItemData')
}

/** Its id ends with it. */
function numberOf({ itemId }: Stage): number {
  return Number(String(itemId).slice(-2))
}
