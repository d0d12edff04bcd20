import { buildApp } from '../scripts/build.mjs'

/** The flows run against the built app as it is in the sources now. */
export default async function build() {
  const { status, output } = await buildApp()
  if (status !== 0) throw new Error(output)
}
