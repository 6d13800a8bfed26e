/*
 * Stores a layout directly in the home, edits it on the phone and compares the saved result entry
 * by entry. The phone must first hold exactly the stored text, because that text is also the
 * baseline for noticing the save. Entries that the editor doesn't handle have to come back
 * unchanged and in place.
 */
import { type Page } from 'playwright-core'

import { createHome, eventually, inspect, persistedState, signedIn, withApp } from '../support/app'
import { drag } from '../support/drag'
import { openRoute } from '../support/openRoute'

withApp()

const device = (name: string, svcId: string) => ({ name, svcId, room: 'Kitchen' })

test('units of a first-generation panel can be added, removed and sorted; unknown entries stay', async () => {
  const home = await createHome({
    tasks: 1,
    devices: [
      { svcId: '103', devType: 'gwq49', name: 'Panel', room: 'Kitchen' },
      ...['Lamp', 'Lantern', 'Spots'].map((name) => device(name, '1')),
      device('Cloth', '12'),
      device('Gauze', '79'),
      device('Cooler', '3'),
    ],
  })
  const of = (name: string) => {
    const { devId, ep } = home.services.find((one) => one.name === name)!
    return { devId, ep }
  }
  const { devId, ep } = home.services.find(({ svcId }) => svcId === '57')!
  // Has neither `type` nor `data`, unlike the units around it, and so stands for an unknown entry.
  const weather = { component: 'weather', city: 'Linz' }
  const stored = [
    { type: 'switch1', data: [of('Lamp'), of('Lantern'), of('Spots')] },
    weather,
    { type: 'ac1', mivoType: '', data: [of('Cooler')] },
  ]
  await inspect('POST', 'attributes', { devId, ep, values: { 1: JSON.stringify(stored) } })
  // The test compares the layout exactly, so it needs the standard format.
  await inspect('DELETE', 'terse')
  const phone = await signedIn(home)
  const { page } = phone
  const shown = async () =>
    (await persistedState(phone))?.devStore.sevmap[`${devId}_${ep}`]?.attrId1
  await eventually(shown, JSON.stringify(stored))

  // `openRoute` starts from the home view, so that has to be on the page at this point.
  await openRoute(page, 'ZuzezI_Setting', { devId, epNum: ep })
  const editor = page.getByTestId('ZuzezI_Setting')
  // `within` limits the search to one part of the page. The exact name matters: otherwise "Add"
  // would also match "+ Add".
  const press = (name: string | RegExp, within: Pick<Page, 'getByRole'> = page) =>
    within.getByRole('button', { name, exact: true }).last().click()

  await press('Add', editor)
  await press('Middleward curtain')
  for (const name of [/Cloth/, /Gauze/]) await page.getByRole('checkbox', { name }).click()
  await press('Yes')
  await press('Select background picture', editor)
  await press('Curtain background 2')
  // Empties the cell but keeps its unit, which is saved with `data: [{}]`.
  await press('Clear Cooler', editor)
  await drag(page, editor.getByText('Spots'), editor.getByText('Lamp', { exact: true }))
  // The drag has made the order Spots, Lamp, Lantern. Adding at Spots puts the scene directly
  // behind it, as second of four.
  await press('+ Add', editor.locator('[data-order]', { hasText: 'Spots' }))
  await press('Scene')
  await page.getByRole('radio').first().click()
  await press('Yes')
  await press('Save')
  await editor.waitFor({ state: 'detached' })

  // Wait for the text to change before parsing it, or the comparison below could still see the old
  // layout.
  await eventually(async () => (await shown()) !== JSON.stringify(stored), true)
  const saved = JSON.parse(String(await shown()))
  // The new curtain unit goes to the end. Scene id and picture address aren't known in advance, so
  // they are only matched loosely.
  expect(saved).toEqual([
    {
      type: 'switch1',
      data: [of('Spots'), { sceneId: expect.anything() }, of('Lamp'), of('Lantern')],
    },
    weather,
    { type: 'ac1', mivoType: '', data: [{}] },
    {
      type: 'curtain2',
      mivoType: '',
      data: [of('Cloth'), of('Gauze')],
      bg: expect.stringMatching(/^http/),
    },
  ])
})
