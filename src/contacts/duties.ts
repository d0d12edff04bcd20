import type { Duty } from '@/contract/contacts'

export interface ProjectDuties {
  projectId: string
  projectName: string
  duties: Duty[]
}

/** In the order of the first duty in each project. */
export function dutiesByProject(duties: readonly Duty[]): ProjectDuties[] {
  const projects = new Map<string, ProjectDuties>()
  for (const duty of duties) {
    const { projectInfoId: projectId, projectName } = duty
    const project = projects.get(projectId)
    if (project) project.duties.push(duty)
    else projects.set(projectId, { projectId, projectName, duties: [duty] })
  }
  return [...projects.values()]
}
