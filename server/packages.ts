// The drawing packages of the sample projects: zip files with the drawings that the places of a project name.

import { strToU8, zipSync } from 'fflate'
import { drawingFiles } from './drawings'

/** What the packages bring a project to. */
const version = '2'

const files = [...drawingFiles].map(([name, svg]) => [name, strToU8(svg)] as const)
const half = Math.ceil(files.length / 2)
/** Pictures are hardly smaller packed, so one package isn't. */
const zips = [
  zipSync(Object.fromEntries(files.slice(0, half)), { level: 0 }),
  zipSync(Object.fromEntries(files.slice(half))),
]

export const packageFiles = new Map<string, Uint8Array>([
  ['drawings-1.zip', zips[0]!],
  ['drawings-2.zip', zips[1]!],
  ['drawings.zip', zipSync(Object.fromEntries(files), { level: 0 })],
  // Ends in the middle of its first drawing.
  ['broken.zip', zips[0]!.slice(0, 400)],
])

const packagesOfProject: Record<string, string[]> = {
  P001: ['drawings-1.zip', 'drawings-2.zip'],
  P002: ['drawings-1.zip', 'drawings-2.zip'],
  P003: ['drawings-1.zip'],
  P006: ['broken.zip'],
}

/** The packages that are newer than the version that the phone has. */
export function packagesOf(projectId: string, versionSort: string) {
  const names = versionSort === version ? [] : (packagesOfProject[projectId] ?? [])
  return {
    data: {
      projectId,
      version_sort: version,
      zipInfoLists: names.map(name => ({ zip_url: `/sample/packages/${name}`, size: packageFiles.get(name)!.length })),
    },
  }
}

/** The address of one zip with all drawings of a project, as the older pages ask for it. */
export function wholePackageOf(projectId: string): string {
  const name = packagesOfProject[projectId]?.includes('broken.zip') ? 'broken.zip' : 'drawings.zip'
  return `/sample/packages/${name}`
}
