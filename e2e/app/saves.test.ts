/*
 * Two clients work on one home here: a browser page and a scripted client that acts as a second
 * phone. Rows of `editors` let both change different fields of one item, after which the gateway
 * must hold both changes. Rows of `things` create an item named "New" while the link is cut before
 * the reply comes back, and exactly one such item may exist in the end. The results are read
 * through the scripted client, so they show what the gateway stored and not what the page
 * displays. A further test compares the listed paths with the sources, so that an editor can't be
 * left out unnoticed.
 */
import { readdirSync, readFileSync } from 'node:fs'

import { type Page } from 'playwright-core'

import {
  attributesReceived,
  createHome,
  eventually,
  inspect,
  longPress,
  otherClient,
  signedIn,
  withApp,
} from '../support/app'
import { type TestHome } from '../support/home'
import { homeOf } from '../support/compareState'

withApp()

/**
 * Everything a row needs to reach both phones. The creation test replaces `other` after cutting
 * the links, so helpers have to read it from this object at each call and must not keep the old
 * client.
 */
interface Two {
  page: Page
  home: TestHome
  other: Awaited<ReturnType<typeof otherClient>>
}

/**
 * One row of the concurrent edit test, which calls `open`, `edit` and `editElsewhere` in this
 * order, presses the save button and then polls `stored`.
 */
interface Editor {
  devices?: object[]
  /** Opens the editor of an existing item, such as a task or an alarm. */
  open(two: Two): Promise<unknown>
  /** Changes one field on this phone. `editElsewhere` changes another field on the other phone. */
  edit(two: Two): Promise<unknown>
  /**
   * Has to leave the field that `edit` changes at its old value. A save by this phone that sent
   * the whole item would then undo this change, and the test would notice.
   */
  editElsewhere(two: Two): Promise<unknown>
  /**
   * Accessible name of the button that saves; "Save" if left out.
   */
  save?: string
  /** Both changed fields, as the gateway has stored them. */
  stored(two: Two): Promise<unknown>
  /**
   * Compared with the result of `stored` position by position, so both must list the fields in the
   * same order.
   */
  expected: unknown[]
}

/**
 * Takes the last match, because pages are stacked and one further down can hold a button of the
 * same name. `exact` matters for strings; Playwright ignores it for a regular expression.
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().click()

/**
 * Reads the home anew at each call, so polling sees fresh attributes. It takes the first service
 * with this id, so a row shouldn't create two devices of the same kind.
 */
const serviceOf = async ({ other, home }: Two, svcId: string) => {
  const { sevmap } = await homeOf(other, home.gwId)
  return Object.values(sevmap).find((one) => one.svcId === svcId)!
}
type Entry = Record<string, unknown>
/**
 * Sends a command to a service as the other phone. The request is addressed to the device, while
 * the endpoint goes into the item, so both are looked up first.
 */
const command = async (two: Two, svcId: string, cmdId: string, cmdValue: unknown) => {
  const { devId, ep: endpoint } = await serviceOf(two, svcId)
  await two.other.operate('dev_svcCmdsRequest', devId, [{ endpoint, svcId, cmdId, cmdValue }])
}
/**
 * Reads one of the house's lists; `cmdId` says which one. The cast hides that there may be no
 * reply, in which case the callers' `find` or `map` throws.
 */
const listOf = async ({ other, home }: Two, cmdId: string) =>
  (await other.house(home.gwId, cmdId))?.content as Entry[]

const message = (msg: string) => ({ type: 3, actuator: { msg, delayTime: '0' } })
const clock = {
  ...{ type: 1, groupId: 1 },
  trigger: { type: 2, intervalDay: 0, startDate: '2026-01-01', startTime: '08:00' },
}
/**
 * The trigger's device is filled in by `triggers` below, because its id is known only once the
 * home has been created.
 */
const dark = {
  ...{ type: 2, groupId: 2 },
  trigger: { devId: '', endpoint: 1, svcId: '1', attrId: '1', attrValue: '1' },
}

/**
 * Concurrent edits of a task: this phone renames the task, and the other phone changes the text of
 * its message.
 */
function task(
  tab: string,
  commands: { list: string; create: string; id: string },
  taskType: number,
  isRoutine = false,
): Editor {
  // The list to read, the command that adds an entry to it, and the key under which its entries
  // hold the task's id.
  const { list, create, id } = commands
  // A routine gets two triggers, a limit and the state of the lamp; a timer gets the clock alone.
  // Creation and the later update both send this result, so the message's text is all that the
  // update changes. The lamp is looked up in either case, so `devices` has to contain it.
  const triggers = async (two: Two) => {
    const { devId } = await serviceOf(two, '1')
    const lamp = { ...dark, trigger: { ...dark.trigger, devId } }
    return isRoutine ? [{ ...clock, trigger: { type: 2, isLimit: '1' } }, lamp] : [clock]
  }
  // Set by `open` and read by `editElsewhere` and `stored`, which therefore can't run before it.
  // Each call of `task` has its own variable, so the timer and the routine don't mix.
  let taskId = ''
  return {
    devices: [{ svcId: '1', name: 'Lamp' }],
    // A task is stored in two places: the gateway's task has the triggers and the message, and the
    // house's list has the name. The task comes first, as the list entry needs the id from its
    // reply.
    async open(two) {
      const { page, other, home } = two
      const asked = [taskType, await triggers(two), [message('Hello')]]
      const made = await other.operate('gw_createTask', home.gwId, asked)
      taskId = (made as unknown as { taskId: string }).taskId
      // The key is computed because the lists name it differently: `iftttId` for a timer,
      // `programId` for a routine.
      const entry = { [id]: taskId, name: 'Old', icon: '', num: '', state: '1', personal: '0' }
      await other.house(home.gwId, create, entry)
      await page.getByRole('tab', { name: 'Auto' }).click()
      await page.getByRole('tab', { name: tab }).click()
      await press(page, /^Old/)
    },
    edit: ({ page }) => page.getByPlaceholder('Task name').fill('Mine'),
    // Sends the complete task again with "Theirs" in place of "Hello". The name isn't part of this
    // request, so it can't overwrite the rename.
    editElsewhere: async (two) =>
      two.other.operate('gw_updateTask', two.home.gwId, [
        ...[taskId, '', taskType, await triggers(two), [message('Theirs')]],
      ]),
    // Joins the two places again: the name comes from the list entry, the text from the task's
    // first actuator. Ids are compared as strings, so it doesn't matter whether the list holds a
    // number.
    async stored(two) {
      const stored = (await two.other.operate('gw_queryTask', two.home.gwId, [taskId])) as never
      const { actuatorsInfo } = stored as { actuatorsInfo: ReturnType<typeof message>[] }
      const entry = (await listOf(two, list)).find((one) => String(one[id]) === taskId)
      return [entry?.name, actuatorsInfo[0]?.actuator.msg]
    },
    expected: ['Mine', 'Theirs'],
  }
}

/**
 * Starting values of the mode. The other phone later sends the same mode with light 77 and num 3,
 * and this phone renames it, so the merged result is "Mine", 77, 3.
 */
const mode = { id: '5', name: 'Evening', color: '254,36,36', light: 51, num: 5 }
const hall = [{ svcId: '1', name: 'Lamp', room: 'Hall' }]
/**
 * Finds a room by a pattern, because its name may change during the test. Without a match the
 * result is undefined despite the assertion, and reading a field of it throws.
 */
const room = async (two: Two, name: RegExp) =>
  (await listOf(two, '14')).find((one) => name.test(String(one.name)))!
const toRooms = ({ page }: Two) =>
  page.getByTestId('HomeView').getByRole('button', { name: 'Edit' }).click()

/** Path of an editor's file in `src` → how to test the editor. */
const editors: Record<string, Editor> = {
  'device/clocks/clockEditor.tsx': {
    devices: [{ svcId: '62', name: 'Clock' }],
    // Relies on an alarm at 07:05 that the clock has from the start, as nothing here creates one.
    async open({ page }) {
      await page.getByRole('tab', { name: /^Device/ }).click()
      await page.getByText('Clock', { exact: true }).last().click()
      await press(page, /^Alarm/)
      await press(page, /^07:05/)
    },
    // "Yes" confirms the choice of the sound and leaves the alarm's editor open; the test itself
    // presses "Save" afterwards.
    async edit({ page }) {
      await press(page, /^(Ring|Sound)/)
      await page.getByRole('radio').last().click()
      await press(page, 'Yes')
    },
    // Reads the stored alarm and sends it back with another time. The sound in it is still the old
    // one, as this phone hasn't saved yet, so the new sound can come only from this phone's save.
    editElsewhere: async (two) => {
      const [first] = (await serviceOf(two, '62')).attrId2 as Entry[]
      await command(two, '62', '3', { ...first, time: '06:30' })
    },
    // Compares just the last character of the sound, which is "5" for the last choice in the list.
    async stored(two) {
      const [first] = (await serviceOf(two, '62')).attrId2 as Entry[]
      return [first?.time, String(first?.sound).at(-1)]
    },
    expected: ['06:30', '5'],
  },
  'device/lightModes/modeEditorPage.tsx': {
    devices: [{ svcId: '52', name: 'Lamp', room: 'Hall' }],
    // The mode is created while the lamp's page is already open. The click on "Evening" waits
    // until the button appears.
    async open(two) {
      const { page } = two
      await longPress(page.getByRole('button', { name: /Light|Lamp/ }).first())
      await command(two, '52', '9', mode)
      await page.getByRole('link', { name: 'Edit' }).click()
      await press(page, 'Evening')
    },
    edit: ({ page }) => page.getByPlaceholder('Please enter name').fill('Mine'),
    editElsewhere: (two) => command(two, '52', '9', { ...mode, light: 77, num: 3 }),
    // Numbers are converted before the comparison, so that 77 and "77" count as equal.
    async stored(two) {
      const modes = (await serviceOf(two, '52')).attrId4 as Entry[]
      const { name, light, num } = modes.find(({ id }) => String(id) === '5')!
      return [name, Number(light), Number(num)]
    },
    expected: ['Mine', 77, 3],
  },
  'house/rooms/editRoom.tsx': {
    devices: hall,
    async open(two) {
      await toRooms(two)
      await press(two.page, 'Edit Hall')
    },
    edit: ({ page }) => page.getByTestId('House_EditRoomView').getByRole('switch').click(),
    // Sends the room as it is stored, with a new name. It still carries the old `favorites`, which
    // this phone is about to change with the switch.
    editElsewhere: async (two) =>
      two.other.house(two.home.gwId, '16', { ...(await room(two, /Hall/)), name: 'Theirs' }),
    save: 'Done',
    // The pattern accepts both names, because polling can start before or after the rename has
    // been stored.
    async stored(two) {
      const { name, favorites } = await room(two, /Hall|Theirs/)
      return [name, favorites]
    },
    expected: ['Theirs', '1'],
  },
  'house/rooms/editSubRoom.tsx': {
    devices: hall,
    // Splits the hall into two parts: the first item names the room to split, the others are the
    // new parts. This must precede the visit to the rooms, where the part "Two" is opened.
    async open(two) {
      const { zoneId } = await room(two, /Hall/)
      const parts = ['One', 'Two'].map((name) => ({ zoneId: '', name }))
      await two.other.house(two.home.gwId, '59', [{ zoneId }, ...parts])
      await toRooms(two)
      await press(two.page, 'Edit Hall')
      await press(two.page, 'Edit Two')
    },
    edit: ({ page }) => page.getByTestId('House_EditLittleRoom').getByRole('textbox').fill('Mine'),
    // Sends the ids in the new order, "Two" before "One". The smaller `num` of "Two" in `stored`
    // proves that this order has survived the rename.
    async editElsewhere(two) {
      const [one, other] = [await room(two, /One/), await room(two, /Two/)]
      await two.other.house(two.home.gwId, '73', [other.zoneId, one.zoneId])
    },
    save: 'Done',
    async stored(two) {
      const [one, mine] = [await room(two, /One/), await room(two, /Two|Mine/)]
      return [mine.name, Number(mine.num) < Number(one.num)]
    },
    expected: ['Mine', true],
  },
  'smart/timer/timerEdit.tsx': task('Timer', { list: '25', create: '26', id: 'iftttId' }, 2),
  'smart/routine/routineEdit.tsx': task(
    ...(['Routine', { list: '33', create: '34', id: 'programId' }, 2, true] as const),
  ),
}

/**
 * Editors that aren't tested here, as they save with the same functions as those above. The tests
 * of their own areas cover what is special about them.
 */
const others = [
  'device/lockUsers/addUserPage.tsx',
  'device/lockUsers/quietHoursPage.tsx',
  'device/translators/keyEditor.tsx',
  'device/translators/portPage.tsx',
  'house/rooms/chooseRooms.tsx',
  'smart/routine/programmeEdit.tsx',
  'smart/scene/sceneEdit.tsx',
  'smart/scene/sceneSort.tsx',
  'wallpanel/smallPanel/pageEditor.tsx',
  'wallpanel/largePanelV1/unitsEditor.tsx',
  'wallpanel/largePanel/panelEditor.tsx',
]

// A source counts as an editor if it calls `useLeaveGuard` or `useEntrySaver` and its path doesn't
// begin with "app". The comparison works both ways: an unlisted editor fails, and so does a listed
// path that no longer exists or no longer calls either. `src` is relative, so the tests have to
// run from the project's root.
test('every editor in `src` is listed in this file', () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
  const guarded = files.filter(
    (file) =>
      /^(?!app).*\.tsx$/.test(file) &&
      /\buse(LeaveGuard|EntrySaver)\(/.test(readFileSync(`src/${file}`, 'utf8')),
  )
  expect(guarded.sort()).toEqual([...Object.keys(editors), ...others].sort())
})

// The page uses the owner's account and the scripted client the member's, so neither sign-in
// pushes the other phone out. For the clock, a page that sent its whole alarm would put the old
// time back, and the result would be 07:05 instead of 06:30.
test.each(Object.entries(editors))('%s saves only the edited fields', async (_, editor) => {
  const { devices, open, edit, editElsewhere, save = 'Save', stored, expected } = editor
  const home = await createHome({ member: true, devices })
  const other = await otherClient(home.member.account, home.member.password, home.gwId)
  const { page } = await signedIn(home)
  const two = { page, home, other }
  await open(two)
  // Delay events, so that this phone saves before it learns of the other phone's change.
  await inspect('POST', 'slow', { gwId: home.gwId, from: 700, to: 700 })
  // The page has to hold its unsaved edit before the other phone's change is stored; the save then
  // follows while the event about that change is still held back.
  await edit(two)
  await editElsewhere(two)
  await press(page, save)
  await eventually(() => stored(two), expected)
  other.hangUp()
})

/**
 * One row of the creation test. `open` has to leave the editor filled in and ready to save, with
 * an item that `names` will report as "New".
 */
interface NewThing extends Pick<Editor, 'devices' | 'open' | 'save'> {
  /** Names of all existing items of the kind that this editor creates. */
  names(two: Two): Promise<unknown[]>
}

/**
 * Both kinds of key use the same editor and differ in the service, in the attribute that lists the
 * keys, and in the one field that `fill` completes besides the name.
 */
const keypad = (svcId: string, attribute: string, fill: (page: Page) => Promise<unknown>) => ({
  devices: [{ svcId, name: 'Blinds', room: 'Hall' }],
  async open({ page }: Two) {
    await longPress(page.getByRole('button', { name: /^Controller/ }))
    await press(page, 'Add button')
    await page.getByPlaceholder('Please enter the name of the key').fill('New')
    await fill(page)
  },
  names: async (two: Two) =>
    ((await serviceOf(two, svcId))[attribute] as Entry[]).map(({ name }) => name),
})

const things: Record<string, NewThing> = {
  'an alarm clock': {
    devices: [{ svcId: '62', name: 'Clock' }],
    async open({ page }) {
      await page.getByRole('tab', { name: /^Device/ }).click()
      await page.getByText('Clock', { exact: true }).last().click()
      await press(page, /^Alarm/)
      await press(page, 'Add alarm clock')
    },
    // An alarm has no name here, so its time identifies it: the editor's untouched time of 00:00
    // is reported as "New", and other alarms keep their time.
    names: async (two) =>
      ((await serviceOf(two, '62')).attrId2 as Entry[]).map(({ time }) =>
        time === '00:00' ? 'New' : time,
      ),
  },
  "a light's mode": {
    devices: [{ svcId: '52', name: 'Lamp', room: 'Hall' }],
    async open({ page }) {
      await longPress(page.getByRole('button', { name: /Light|Lamp/ }).first())
      await page.getByRole('link', { name: 'Edit' }).click()
      await press(page, 'Add')
      await page.getByPlaceholder('Please enter name').fill('New')
    },
    names: async (two) => ((await serviceOf(two, '52')).attrId4 as Entry[]).map(({ name }) => name),
  },
  'a key for contacts': keypad('54', 'attrId5', (page) =>
    page.getByRole('switch', { name: '1G' }).click(),
  ),
  'a key for a serial port': keypad('56', 'attrId1', (page) =>
    page.getByRole('textbox', { name: 'Instruction value 1' }).fill('A1'),
  ),
  'a remote': {
    devices: [{ svcId: '44', ep: 100, name: 'Blaster', room: 'Hall', devType: 'IF02' }],
    async open({ page }) {
      // Until the blaster has reported how many remotes it can hold, the app assumes none.
      await attributesReceived({ page }, '44', ['7'])
      await page.getByRole('tab', { name: 'Device' }).click()
      const list = page.getByTestId('Device_Main')
      await list
        .getByRole('button', { name: /Blaster/ })
        .first()
        .click()
      await page.getByText('Add customize remote controller').click()
      await page.getByRole('button', { name: 'Kettle' }).click()
      await page.getByRole('textbox').fill('New')
    },
    save: 'Create',
    // A created remote shows up as a service of its own, so the names of all services in the home
    // are read.
    names: async ({ other, home }) =>
      Object.values((await homeOf(other, home.gwId)).sevmap).map(({ svcName }) => svcName),
  },
  'a room': {
    devices: hall,
    async open(two) {
      const { page } = two
      await toRooms(two)
      await press(page, 'Add Room')
      await press(page, 'DIY')
      await page.getByTestId('House_EditRoomView').getByRole('textbox').fill('New')
    },
    save: 'Done',
    names: async (two) => (await listOf(two, '14')).map(({ name }) => name),
  },
}

// Cuts the link between the gateway's work and its reply, so the page can't know whether its
// request succeeded. A second request, whether sent by the app or by the user pressing again, must
// not create a second item.
test.each(Object.entries(things))(
  '%s is created once, although the link was lost before the reply',
  async (_, { devices, open, save = 'Save', names }) => {
    const home = await createHome({ member: true, devices })
    const { page } = await signedIn(home)
    const other = await otherClient(home.member.account, home.member.password, home.gwId)
    const two = { page, home, other }
    await open(two)
    const button = page.getByRole('button', { name: save, exact: true }).last()
    await button.hover()
    // Keep a reference to the editor's own button, as the page below may have a button of the same
    // name.
    const own = await button.elementHandle()
    // Set after the editor is open and just before the click, so that only the exchange of the
    // save is slowed. The second of delay leaves time to see the item and cut the link.
    await inspect('POST', 'slow', { account: home.account, from: 1000, to: 1000 })
    await button.click()
    const isMade = async () => (await names(two)).filter((name) => name === 'New').length
    // Waits until the gateway has the item. Cutting the link earlier could lose the request
    // itself, which would be a different case.
    await eventually(isMade, 1)
    // This also cuts the scripted client's link, which is why a new client takes its place below.
    // The delay is lifted next, so that reconnecting and a repeated save run at normal speed.
    await inspect('DELETE', `links?gwId=${home.gwId}`)
    await inspect('DELETE', `slow?account=${home.account}`)
    const again = await otherClient(home.member.account, home.member.password, home.gwId)
    two.other = again
    // If saving ended in a timeout, the editor is still open, and the user presses "Save" again.
    const isOpen = () => own!.evaluate((element) => element.isConnected)
    const notice = page.getByRole('alert')
    // Two outcomes are fine: the editor closes by itself after the reconnect, or a notice appears
    // and the editor stays open for another press.
    await eventually(async () => !(await isOpen()) || (await notice.count()) > 0, true)
    if (await isOpen()) await button.click()
    await eventually(isOpen, false)
    // Counted once and without polling, after the editor has closed. A repeated request that was
    // carried out as new would give 2.
    expect(await isMade()).toBe(1)
    again.hangUp()
  },
)
