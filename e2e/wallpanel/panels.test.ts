/*
 * Drives the panel editors in a browser and checks the layouts that come out of them. Each test
 * signs in a phone, edits and saves through the screen, and waits with `eventually` until the
 * phone's persisted store holds the expected layout. `shownBy` reads that layout in one normalised
 * form, which the tests reduce further to short outlines. Small panels store a list of numbered
 * pages, large ones a list of components with pages. `inspect` changes the home directly and
 * `otherClient` writes as a second user, so that edits can collide with one still open on the
 * phone.
 */
import { type Page } from 'playwright-core'

import { UNKNOWN_FIELD } from '../../simulator/inspect/freedoms'
import {
  createHome,
  eventually,
  inspect,
  persistedState,
  otherClient,
  signedIn,
  withApp,
  type Phone,
  type TestHome,
} from '../support/app'
import { drag } from '../support/drag'

withApp()

/**
 * With several buttons of the same name, the last one in document order is pressed. Without
 * `last()` Playwright would refuse the ambiguous match.
 */
const press = (page: Page, name: string, exact = true) =>
  page.getByRole('button', { name, exact }).last().click()

const back = (page: Page) => press(page, 'Return')

/**
 * The panel's layout, as the phone has loaded it. The gateway may send it as text or not, with
 * numbers as text, and with further fields.
 */
async function shownBy<Entry>(phone: Phone, devId: string): Promise<Entry[]> {
  // Services are keyed `<devId>_<ep>`, and the layout is read from endpoint 2. A phone without
  // state, a service not loaded yet and an empty attribute all count as an empty list, so callers
  // can poll early.
  const value = (await persistedState(phone))?.devStore.sevmap[`${devId}_2`]?.attrId1 || '[]'
  const text = typeof value === 'string' ? value : JSON.stringify(value)
  // An object is turned into text first so that both forms pass through this function. Returning
  // `undefined` drops a field, and `"page": "2"` becomes `page: 2`, so results compare equal in
  // whichever format they arrived.
  return JSON.parse(text, (field, inner) => {
    if (field === UNKNOWN_FIELD) return undefined
    return /^(ep|page)$/.test(field) ? Number(inner) : inner
  }) as Entry[]
}

/**
 * One page of a small panel. `page` is its position, from 1, and `devs` is keyed by cell number,
 * also from 1.
 */
interface SmallPage {
  type: string
  page: number
  devs: Record<string, { mode: string; devId: string; ep: number }>
}
/**
 * One category of a large panel. A page holds its device ids either in the entries of `data` or
 * directly in its own fields; `outline` in the last test accepts both.
 */
interface Component {
  component: string
  pages?: { data?: { type: string }[]; devId0?: string; devId1?: string; devId?: string }[]
}

const service = (home: TestHome, name: string) => home.services.find((one) => one.name === name)!
/**
 * A panel is created as a device with `svcId` 103, but its layout belongs to its service with
 * `svcId` 57, so that one is looked up here.
 */
const panelOf = (home: TestHome) => home.services.find(({ svcId }) => svcId === '57')!
const device = (name: string, svcId = '1') => ({ name, svcId, room: 'Kitchen' })
const cell = (home: TestHome, name: string) => {
  const { devId, ep } = service(home, name)
  return { mode: 'dev', devId, ep }
}

// The expected page numbers start at 1 and cover the whole list, so the panel of this account must
// have no pages at the start.
test('every layout of a small panel can be filled and saved, and a touch controls the device shown', async () => {
  const phone = await signedIn({ account: 'anna@example.com', password: 'Linden2025' })
  const { page } = phone
  await press(page, 'Panel screen')
  await page.getByTestId('VudavO_Detail').waitFor()

  // Fills one cell. Choosing a device completes the step at once, while a scene or shortcut is a
  // radio button that has to be confirmed with Yes.
  const add = async (place: number, kind: string, choice: RegExp) => {
    await press(page, `Add ${place}`)
    await press(page, kind)
    if (kind === 'Add device') return page.getByRole('button', { name: choice }).first().click()
    await page.getByRole('radio', { name: choice }).first().click()
    await page.getByRole('button', { name: 'Yes' }).last().click()
  }
  // One choice per cell to fill, so the number of choices is also the number of cells expected in
  // the saved page. The four split screen takes the same lamp four times and still counts four, as
  // cells are keyed by place. The nine split screen is saved with a single cell filled.
  const divisions: [name: string, type: string, kind: string, choices: RegExp[]][] = [
    ['Smart screen Ⅰ', 's_5', 'Add device', [/Air conditioner$/]],
    ['Smart screen Ⅱ', 's_6', 'Add device', [/Air conditioner$/]],
    ['Double curtain screen', '2_1', 'Add device', [/Curtains$/, /Sun blind$/]],
    ['Full screen', '1_1', 'Add Shortcut', [/Lights/]],
    ['Binary screen', '1_2', 'Add scene', [/Good night/, /Good night/]],
    ['Three split screen', '1_3', 'Add device', [/Floor lamp$/, /Kitchen light$/, /Wall light$/]],
    ['Four split screen', '2_2', 'Add device', Array<RegExp>(4).fill(/Floor lamp$/)],
    ['Nine split screen', '3_3', 'Add device', [/Floor lamp$/]],
  ]
  for (const [name, , kind, choices] of divisions) {
    await press(page, 'Add new screen')
    await page.getByRole('radio', { name }).click()
    await press(page, 'Next')
    for (const [index, choice] of choices.entries()) await add(index + 1, kind, choice)
    await press(page, 'Yes')
    // The editor has to be gone before the next round looks for the button that adds a screen.
    await page.getByTestId('VudavO_ControlEdit').waitFor({ state: 'detached' })
  }
  const { sevmap } = (await persistedState(phone))!.devStore
  const named = (name: string) => Object.values(sevmap).find(({ svcName }) => svcName === name)!
  const panel = named('Panel screen')
  const outline = async () =>
    (await shownBy<SmallPage>(phone, panel.devId)).map(({ type, page, devs }) => [
      type,
      page,
      Object.keys(devs).length,
    ])
  // Row order gives the page number: the fifth row, with two scenes, must be saved as `['1_2', 5,
  // 2]`.
  await eventually(
    outline,
    divisions.map(([, type, , choices], index) => [type, index + 1, choices.length]),
  )

  const lamp = named('Floor lamp')
  const power = async () =>
    (await persistedState(phone))?.devStore.sevmap[`${lamp.devId}_${lamp.ep}`]?.attrId1
  // Read before the touch, because the lamp's initial state is not known here.
  const before = await power()
  // Page 6 is the sixth row of `divisions`, the three split screen, whose first cell holds the
  // floor lamp.
  await inspect('POST', 'press', { devId: panel.devId, ep: 2, page: 6, cell: 1 })
  await eventually(power, before === '1' ? '0' : '1')
})

test('a panel keeps its pages after a concurrent edit, a rejected save, a timeout and a deleted device', async () => {
  const home = await createHome({
    member: true,
    devices: [
      { svcId: '103', devType: 'gwq48', name: 'Panel', room: 'Kitchen' },
      ...['Lamp', 'Lantern', 'Spots'].map((name) => device(name)),
    ],
  })
  const { devId, ep } = panelOf(home)
  const pages = [
    { type: '1_2', page: 1, devs: { 1: cell(home, 'Lamp'), 2: cell(home, 'Lantern') } },
    { type: '1_1', page: 2, devs: { 1: cell(home, 'Spots') } },
  ]
  const phone = await signedIn(home)
  const { page } = phone
  const his = await otherClient(home.member.account, home.member.password, home.gwId)
  // Replaces the whole list of pages as the other user, with the same command that the faults
  // below are set for.
  const write = (shown: object[]) =>
    his.command(devId, { endpoint: ep, svcId: '57', cmdId: '1', cmdValue: JSON.stringify(shown) })

  await press(page, 'Wall panel')
  await page.getByTestId('VudavO_Detail').waitFor()
  await inspect('POST', 'attributes', { devId, ep, values: { 1: JSON.stringify(pages) } })
  await press(page, 'Edit')
  await press(page, 'Clear Lamp')
  // The first cell is empty now, so this save must be turned down with a message, and the editor
  // must stay open for the next choice.
  await press(page, 'Yes')
  await page.getByText('This layout needs to be filled completely').waitFor()
  await press(page, 'Add 1')
  await press(page, 'Add device')
  await page.getByRole('button', { name: /Spots/ }).first().click()

  // Concurrent edit: another user changes the second cell of the page that is being edited here,
  // and inserts a new page before that page.
  const fresh = { type: '1_1', page: 1, devs: { 1: cell(home, 'Lantern') } }
  // The first cell is still Lamp here, since the other user knows nothing of the unsaved change to
  // Spots.
  const changed = { ...pages[0], page: 2, devs: { ...pages[0]!.devs, 2: cell(home, 'Lamp') } }
  expect((await write([fresh, changed, { ...pages[1], page: 3 }]))?.status).toBe(0)

  const command = { svcId: '57', cmdId: '1' }
  // Each fault is set just before the save it should hit: the first is refused, the second gets no
  // answer. The third save has to succeed, so neither fault may outlast its command.
  const trouble = { gwId: home.gwId, command }
  await inspect('POST', 'fault', { ...trouble, outcome: 'refuse', code: -10001 })
  await press(page, 'Yes')
  await page.getByText('Setting failed').waitFor()
  await inspect('POST', 'fault', { ...trouble, outcome: 'silent' })
  await press(page, 'Yes')
  await page.getByText(/App does not respond/).waitFor()
  await page.getByRole('progressbar').first().waitFor({ state: 'detached' })
  await press(page, 'Yes')
  // The merge expected from the last save: cell 1 comes from this phone, cell 2 from the other
  // user, and the page stays at its new position 2. Saving the edited page as it was opened would
  // bring Lantern back into cell 2 or overwrite the inserted page 1.
  const joined = { ...changed, devs: { 1: cell(home, 'Spots'), 2: cell(home, 'Lamp') } }
  await eventually(() => shownBy(phone, devId), [fresh, joined, { ...pages[1], page: 3 }])

  // The editor that sorts the pages also lists a page whose device has been deleted.
  await inspect('POST', 'attributes', {
    devId,
    ep,
    values: {
      1: JSON.stringify([
        ...pages,
        { type: '1_1', page: 3, devs: { 1: { mode: 'dev', devId: 'gone', ep: 1 } } },
      ]),
    },
  })
  await press(page, 'Screen sort')
  const order = page.getByTestId('VudavO_SortEdit')
  // Rows are found by the device names they list. Moving the third page onto the first gives the
  // order gone, Lamp, Spots, and the pages are renumbered from 1 to match.
  await drag(page, order.getByText('Device has been deleted'), order.getByText('Lamp, Lantern'))
  const names = async () =>
    (await shownBy<SmallPage>(phone, devId)).map(({ page, devs }) => [page, devs[1]?.devId])
  const idOf = (name: string) => service(home, name).devId
  await eventually(names, [
    [1, 'gone'],
    [2, idOf('Lamp')],
    [3, idOf('Spots')],
  ])
})

test('a large panel is filled by category; overwriting a layout from elsewhere needs a confirmation', async () => {
  const home = await createHome({
    member: true,
    devices: [
      { svcId: '103', devType: 'gwq49', name: 'Panel', room: 'Kitchen' },
      ...['Lamp', 'Lantern', 'Spots'].map((name) => device(name)),
      device('Moon', '52'),
      device('Cloth', '12'),
      device('Gauze', '79'),
      device('Cooler', '3'),
    ],
  })
  const { devId, ep } = panelOf(home)
  // An object instead of a list of components stands for a layout from elsewhere; it makes the
  // first save ask before overwriting.
  await inspect('POST', 'attributes', { devId, ep, values: { 1: '{"theme":"night"}' } })
  const phone = await signedIn(home)
  const { page } = phone
  const editor = page.getByTestId('ZuzezI_SettingNew')
  const open = () => press(page, 'Wall panel')
  const pick = async (names: string[]) => {
    for (const name of names) await page.getByRole('checkbox', { name: new RegExp(name) }).click()
    await press(page, 'Yes')
  }
  // Only for saves without a question: while the confirmation is open the editor stays, and this
  // wait would not end.
  const save = async () => {
    await press(page, 'Save')
    await editor.waitFor({ state: 'detached' })
  }

  await open()
  await press(page, 'Add')
  await press(page, 'Add device')
  await pick(['Lamp', 'Moon', 'Lantern', 'Spots'])
  await drag(page, editor.getByText('Spots'), editor.getByText('Lamp', { exact: true }))
  await page.getByRole('tab', { name: 'Curtain', exact: true }).click()
  await press(page, 'Add')
  await pick(['Cloth', 'Gauze'])
  await press(page, 'Swap')
  await press(page, 'Save')
  await press(page, 'Cancel')
  // Cancelling must leave the stored layout as it was, so it is read straight away.
  expect(await shownBy(phone, devId)).toMatchObject({ theme: 'night' })
  await press(page, 'Save')
  await press(page, 'Overwrite')
  await editor.waitFor({ state: 'detached' })

  const ids = (...names: string[]) => names.map((name) => service(home, name).devId)
  // Gives one row per page: the component's name, then its device ids. Sorting by field name puts
  // `devId0` before `devId1` whatever their order in the stored text. A component without pages
  // gives no row.
  const outline = async () => {
    const components = await shownBy<Component>(phone, devId)
    return components.flatMap(({ component, pages }) =>
      // An empty list may also be null or an empty text.
      (pages || []).map((one) => [
        component,
        ...(one.data ?? [one]).flatMap((entry) =>
          Object.entries(entry)
            .sort(([one], [other]) => one.localeCompare(other))
            .flatMap(([name, value]) => (/^devId/.test(name) ? [value] : [])),
        ),
      ]),
    )
  }
  // Spots was dragged onto Lamp and the two curtains were swapped. Moon was ticked second but is
  // expected last.
  const kept: string[][] = [
    ['switch', ...ids('Spots', 'Lamp', 'Lantern', 'Moon')],
    ['curtain', ...ids('Gauze', 'Cloth')],
  ]
  // Until the overwrite arrives, the phone still holds the old object, which has no `flatMap` for
  // `outline` to call.
  await eventually(async () => Array.isArray(await shownBy(phone, devId)), true)
  await eventually(outline, kept)

  // Two users edit different categories of the panel. This phone's user first wants to leave
  // without saving, but then continues.
  await open()
  await page.getByRole('tab', { name: 'AC', exact: true }).click()
  await press(page, 'Add')
  await pick(['Cooler'])
  await back(page)
  await press(page, 'Continue edit')
  const his = await otherClient(home.member.account, home.member.password, home.gwId)
  const components = await shownBy<Component>(phone, devId)
  // Built from the saved layout, so it lacks the Cooler that is still unsaved in the open editor.
  // The other user empties only the curtains.
  const changed = components.map((one) =>
    one.component === 'curtain' ? { ...one, pages: [] } : one,
  )
  await his.command(devId, {
    endpoint: ep,
    svcId: '57',
    cmdId: '1',
    cmdValue: JSON.stringify(changed),
  })
  await save()
  // Both edits must survive: Cooler is added, and the curtains stay empty although this editor was
  // opened while they were filled.
  await eventually(outline, [kept[0]!, ['ac', ...ids('Cooler')]])

  const { devId: lamp } = service(home, 'Lamp')
  // The touch happens at the panel, not in the app; the lamp's new value has to reach the phone
  // from the home.
  await inspect('POST', 'press', { devId, ep, component: 'switch', page: 1, cell: 3 })
  await eventually(
    async () => (await persistedState(phone))?.devStore.sevmap[`${lamp}_1`]?.attrId1,
    '1',
  )
})
