import { isSame } from '@/core/values/values'

/** Puts one of the projects on top; the others keep their order. */
export function withFirst<Project extends { projectId: string }>(some: readonly Project[], id: string): Project[] {
  const isFirst = ({ projectId }: Project) => isSame(projectId, id)
  return [...some.filter(isFirst), ...some.filter(project => !isFirst(project))]
}
