// The nodes of an older plan that its chart can show.

import type { StepChoice } from '@/components/progress/useStepChoice'
import { useRecord, type RecordOptions } from '@/components/useRecord'
import type { AutomaticNode } from '@/contract/olderPlans'
import { projectPlan_queryPlanTemplateList_URL } from '@/core/server/endpoints'
import { listProcess } from '@/core/values/values'
import { useWindow } from '@/core/window/useWindow'
import type { PlanSettings } from './olderPlans'

export function useChartNodes({ type, buildings }: PlanSettings, record?: RecordOptions<StepChoice[]>) {
  const win = useWindow()
  return useRecord<StepChoice[]>(async options => {
    const checkTypes = buildings?.checkTypes
    const { ok, reply } = await win.post_default<{ planTypeList?: Pick<AutomaticNode, 'nodeId' | 'planTitle'>[] }>(
      projectPlan_queryPlanTemplateList_URL,
      { planType: type, ...(checkTypes && { checkTypes }) },
      options,
    )
    return ok
      ? listProcess(reply.planTypeList).map(({ nodeId, planTitle }) => ({ id: nodeId, name: planTitle }))
      : undefined
  }, record)
}
