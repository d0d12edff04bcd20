// Reference data: projects, places, people and categories for work without a network.

import type { Operations } from '../operation'
import { projectsOf } from '../projects'

export default {
  'syn/projectInfo': ({ person }) => ({
    list: projectsOf(person).map(({ people, roles, ...project }) => ({
      ...project,
      roleCode: person.roleCode,
      roleName: person.roleName,
      ...roles?.[person.account],
      officeCode: `${person.officeCode}-${project.projectId}`,
      projectOfficeCode: `${person.projectOfficeCode}-${project.projectId}`,
    })),
  }),
} satisfies Operations
