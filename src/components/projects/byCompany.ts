import type { ProjectRecord } from '@/contract/records'

/** Projects by the id of their company, in their order: companies may share a name. */
export function byCompany(projects: readonly ProjectRecord[]): Map<string, ProjectRecord[]> {
  const companies = new Map<string, ProjectRecord[]>()
  for (const project of projects)
    companies.set(project.companyId, [...(companies.get(project.companyId) ?? []), project])
  return companies
}
