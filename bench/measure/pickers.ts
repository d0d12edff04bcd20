// From a tap, or a typed character, until the picker has painted what it brings.

import { categoryTemplates } from '../../server/categories'
import { placesOf } from '../../server/places'
import { median, painted, type Line, type Site } from '../measure.ts'

const many = 5000
const times = 15

export default async ({ phone }: Site): Promise<Line[]> => {
  const { piles } = placesOf('P001')
  const pile = piles[0]!
  const more = (index: number) => ({ ...pile, pileid: `${pile.pileid}-${index}`, pilename: `Z${index}`, sort: index })
  piles.push(...Array.from({ length: many - 24 }, (_, index) => more(index + 25)))
  const categories = categoryTemplates[0]!.list[0]!.childtrees![0]!.childtrees![0]!.childtrees!
  const category = categories[0]!
  categories.push(
    ...Array.from({ length: many }, (_, index) => ({
      ...category,
      id: `${category.id}-${index}`,
      name: `开裂 ${index}`,
    })),
  )

  const gcs = await phone('gcs')
  await gcs.open('selectLocation')
  await gcs.sees('桩基')
  await gcs.page.evaluate(`window.painted = ${painted}`)
  const cells = await gcs.page.evaluate(switchLists, times)
  await gcs.open('questionShow')
  await gcs.front.locator('input').waitFor()
  await gcs.page.evaluate(`window.painted = ${painted}`)
  const searches = await gcs.page.evaluate(search, times)
  return [
    { what: `${many} cells of a level show`, value: median(cells), unit: 'ms', goal: 100 },
    { what: `A search among ${many} categories`, value: median(searches), unit: 'ms', goal: 50 },
  ]
}

/** The cells of one kind of place go at once when another kind is tapped. */
async function switchLists(times: number): Promise<number[]> {
  const tabs = () => [...document.querySelectorAll<HTMLElement>('[role=tab]')]
  const tab = (name: string) => tabs().find(({ textContent }) => textContent.includes(name))!
  const taken: number[] = []
  for (let index = 0; index < times; index++) {
    tab('楼栋').click()
    await new Promise(resolve => setTimeout(resolve, 400))
    const start = performance.now()
    tab('桩基').click()
    taken.push((await window.painted('.cell-grid button')) - start)
  }
  return taken
}

async function search(times: number): Promise<number[]> {
  const field = document.querySelector<HTMLInputElement>('[data-window=questionShow] input')!
  const taken: number[] = []
  for (let index = 0; index <= times; index++) {
    const start = performance.now()
    field.value = `开裂 ${index}`
    field.dispatchEvent(new Event('input'))
    taken.push((await window.painted('.cell-grid button')) - start)
  }
  // The first one waited for the catalogue.
  return taken.slice(1)
}
