/*
 * Presses the buttons on the panels of many device types and compares the commands that reach the
 * simulator with the expected ones. `open` creates a house with one device and opens its panel;
 * `latest` marks a place in the journal, and `sentAfter` turns what follows it into a short text
 * for the comparison. The later tests look at timing: quick presses, slow replies, refusals and
 * changes that come from elsewhere. There the slow mode or the fault is set after the panel has
 * opened and before the press that it should affect.
 */
import { type Page } from 'playwright-core'

import {
  attributesReceived,
  createHome,
  eventually,
  inspect,
  longPress,
  waitPastDoubleTap,
  otherClient,
  SHORT_TIMEOUT,
  signedIn,
  withApp,
  type TestHome,
} from '../support/app'

withApp()

type Step = [press: string | RegExp, command: string, after: string | RegExp]

interface Panel {
  svcId: string
  tile: RegExp
  values?: object
  /**
   * Each step names the button to press, the command that it must send, and a button that must be
   * visible afterwards.
   */
  steps: Step[]
}

/**
 * The steps of a panel run in order on one open sheet, so a step starts from the state that the
 * one before has left. For type 4, 'Speed +' leads to 'Speed, Medium wind', which is the button
 * that the second step presses. `values` must fit the label in the first step. Where one press
 * sends two commands, as 'Strong' of type 60 does, the text fixes their order too.
 */
const panels: Panel[] = [
  {
    svcId: '4',
    tile: /^Ventilation/,
    values: { 1: '1', 3: '1' },
    steps: [
      ['Speed +', '4/4 "2"', 'Speed, Medium wind'],
      ['Speed, Medium wind', '4/4 "3"', 'Speed, High wind'],
      ['Mode, Heat exchange', '4/3 "2"', 'Mode, Bypass'],
      ['Power, Open', '4/2 ""', 'Power, Close'],
      ['Power, Close', '4/1 ""', 'Power, Open'],
    ],
  },
  {
    svcId: '5',
    tile: /^Floor Heating/,
    values: { 1: '1', 2: '31' },
    steps: [
      ['Temperature +', '5/2 "32"', /^Power/],
      ['Power, Open', '5/1 "0"', 'Power, Close'],
    ],
  },
  {
    svcId: '43',
    tile: /^Air purifier/,
    values: { 1: '1' },
    steps: [
      ['Speed −', '43/3 "2"', 'Fast'],
      ['Fast', '43/2 "5"', 'Fast'],
    ],
  },
  {
    svcId: '75',
    tile: /^Thermostat/,
    values: { 1: '1', 3: '1', 4: '0301' },
    steps: [
      ['Temperature −', '75/3 "20"', /^Mode/],
      ['Ventilation, Auto', '75/4 "2"', 'Ventilation, Open'],
      ['Urgent heating, Close', '75/11 "1"', 'Urgent heating, Open'],
      ['Mode, Heat', '75/2 "2"', 'Mode, Cool'],
    ],
  },
  {
    svcId: '76',
    tile: /^Thermostat/,
    values: { 1: '1' },
    steps: [
      ['Temperature +', '76/2 "23"', /^Mode/],
      ['Speed, Auto', '76/4 "1"', 'Speed, Low wind'],
      ['Mode, Heat', '76/3 "3"', 'Mode, Air'],
    ],
  },
  {
    svcId: '49',
    tile: /^Robot vacuum/,
    values: { 1: '1' },
    steps: [
      ['Device ⏯', '49/3 "1"', 'Focus'],
      ['Device ←', '49/4 "3"', 'Focus'],
      ['Focus', '49/2 "2"', 'Focus'],
      ['Water level, N/A', '49/6 "2"', /^Water/],
      ['Power, Open', '49/1 "0"', 'Power, Close'],
    ],
  },
  {
    svcId: '60',
    tile: /^Range hood/,
    steps: [
      ['Strong', '60/4 "4", 60/1 ""', 'Power, Open'],
      ['Light, Close', '60/3 "1"', 'Light, Open'],
      ['Power, Open', '60/2 ""', 'Power, Close'],
      ['Power, Close', '60/1 "", 60/4 "2"', 'Power, Open'],
    ],
  },
  {
    svcId: '82',
    tile: /^Drying rack/,
    values: { 9: '60', 10: '30' },
    steps: [
      ['Light', '82/4 "1"', 'Light'],
      ['Heat dry', '82/6 "1,60"', 'Heat dry'],
      ['Disinfect', '82/7 "1,30"', 'Disinfect'],
      ['Down', '82/1 "0"', 'Stop'],
    ],
  },
  {
    svcId: '68',
    tile: /^Music/,
    steps: [
      ['Play', '68/1 "1"', 'Pause'],
      ['Next', '68/2 ""', 'Song list'],
      ['Pause', '68/1 "0"', 'Play'],
    ],
  },
  {
    svcId: '83',
    tile: /^Music/,
    steps: [
      ['Previous', '83/11 ""', 'Pause'],
      ['Pause', '83/1 "0"', 'Play'],
    ],
  },
]

/** Remotes get the id of a key back in the type in which they reported it: a number or a text. */
const valueOf = ({ svcId, cmdValue }: { svcId: string; cmdValue?: unknown }) =>
  svcId === '51' ? String(cmdValue) : cmdValue

/**
 * The parts of a journal entry that are read here. Entries without `items` count as having sent
 * nothing.
 */
interface Sent {
  number: number
  values: { items?: { svcId: string; cmdId?: string; cmdValue?: unknown }[] }
}

/**
 * Device commands in the simulator's log after the entry with the number `after`. Leaves out those
 * of service "103", with which the app loads the house.
 */
async function sentAfter({ gwId }: TestHome, after: number) {
  const journal = await inspect<Sent[]>('GET', `journal?gwId=${gwId}&kind=command&after=${after}`)
  // Service '4', command '4' and the value '2' become `4/4 "2"`. The value is written as JSON, so
  // a text keeps its quotes and differs from a number. Items without a command id are dropped, and
  // several commands are joined in the order of the journal.
  return journal
    .flatMap(({ values }) => values.items ?? [])
    .filter(({ svcId, cmdId }) => cmdId !== undefined && svcId !== '103')
    .map((item) => `${item.svcId}/${item.cmdId} ${JSON.stringify(valueOf(item))}`)
    .join(', ')
}

/**
 * The number of the newest entry of any kind, or 0 for an empty journal. Read it just before a
 * press, so that `sentAfter` leaves out the commands of earlier steps.
 */
const latest = async ({ gwId }: TestHome) =>
  (await inspect<Sent[]>('GET', `journal?gwId=${gwId}`)).at(-1)?.number ?? 0

async function open({ svcId, tile, values = {} }: Panel) {
  const home = await createHome({
    member: true,
    devices: [{ svcId, name: 'Device', room: 'Kitchen', values }],
  })
  const phone = await signedIn(home)
  // The panel is opened after the phone has received the attributes that were set. Otherwise the
  // first label could still show an older state.
  await attributesReceived(phone, svcId, Object.keys(values))
  const { page } = phone
  await longPress(page.getByRole('button', { name: tile }))
  return { home, page, sheet: page.getByTestId('DevCtlModal') }
}

test.each(panels)('each button on the panel of type $svcId sends its command', async (panel) => {
  const { home, sheet } = await open(panel)
  // `exact` applies to the names given as text; a regular expression matches by its own rules.
  // `first()` picks one button when several have the name.
  const control = (name: string | RegExp) =>
    sheet.getByRole('button', { name, exact: true }).first()
  for (const [press, command, after] of panel.steps) {
    await control(press).waitFor()
    const start = await latest(home)
    await control(press).click()
    // Compares the whole text, so an additional command makes it differ just as a missing one
    // does.
    await eventually(() => sentAfter(home, start), command)
    await control(after).waitFor()
    // Steps may press the same button or the same place again, and without the pause that could
    // count as a double tap.
    await waitPastDoubleTap()
  }
})

test.each([
  ['82', /^Drying rack/, 'Stop', '82/1 "2"'],
  ['49', /^Robot vacuum/, 'Device ←', '49/4 "3"'],
  ['68', /^Music/, 'Next', '68/2 ""'],
  ['51', /^Remote/, 'Louder', '51/5 "2"'],
])(
  'type %s: five presses arrive as five, also on a slow connection',
  async (svcId, tile, name, sent) => {
    // The start values are set for type 49 alone; the other types begin in the simulator's own
    // state.
    const values = svcId === '49' ? { 1: '1', 3: '1' } : undefined
    const { home, sheet } = await open({ svcId, tile, values, steps: [] })
    const control = sheet.getByRole('button', { name, exact: true })
    await control.waitFor()
    await inspect('POST', 'slow', { gwId: home.gwId, overtaking: true })
    const start = await latest(home)
    // No pauses here, unlike in the test above. Five presses must give the same command five
    // times, so none may be merged with its neighbour or dropped as a double tap.
    for (let count = 0; count < 5; count++) await control.click()
    await eventually(() => sentAfter(home, start), Array(5).fill(sent).join(', '))
  },
)

test('a hood switched off before the reply to its new mode stays off', async () => {
  const values = { 1: '1', 3: '2' }
  const { home, sheet } = await open({ svcId: '60', tile: /^Range hood/, values, steps: [] })
  // Delays the replies, so that the power button is pressed while the answer to the new mode is
  // still on its way.
  await inspect('POST', 'slow', { gwId: home.gwId, from: 1500, to: 1500 })
  const start = await latest(home)
  for (const name of ['Strong', 'Power, Open']) await sheet.getByRole('button', { name }).click()
  // 'Strong' sends the mode and switches the hood on with 60/1; the power button switches it off
  // with 60/2. The off command has to come last, or the hood would be running again.
  await eventually(() => sentAfter(home, start), '60/4 "4", 60/1 "", 60/2 ""')
})

test('temperature steps continue from the set value after a visit to another unit', async () => {
  // Both units start at 20, so the second one shows whether the steps made on the first have
  // leaked into it.
  const unit = { svcId: '3', values: { 1: '1', 2: '1', 3: '20' } }
  const devices = [{ ...unit, name: 'One', room: 'Kitchen', more: [{ ...unit, name: 'Two' }] }]
  const home = await createHome({ devices })
  const { page } = await signedIn(home)
  await longPress(page.getByRole('button', { name: /^Air conditioner/ }))
  await inspect('POST', 'slow', { gwId: home.gwId, from: 1500, to: 1500 })
  const press = async (...names: string[]) => {
    for (const name of names) await page.getByRole('button', { name, exact: true }).click()
  }
  const warmer = 'Temperature +'
  // Four steps lead from 20 to 24. The second unit must still show its own 20, and one more step
  // on the first gives 25. Counting from the old report would give 21 instead.
  await press('View: One', warmer, warmer, warmer, warmer, 'Return', 'View: Two')
  await eventually(() => temperature(page), '20℃')
  await press('Return', 'View: One', warmer)
  await eventually(() => temperature(page), '25℃')
  // Leaves time for the delayed replies to the earlier steps, which must not pull the display back
  // to a lower value.
  await page.waitForTimeout(7000)
  expect(await temperature(page)).toBe('25℃')
})

/**
 * Reads the text with its unit, or null if the slider has none. The test above can use it, because
 * test bodies run after the whole module has been evaluated.
 */
const temperature = (page: Page) =>
  page.getByRole('slider', { name: 'Temperature' }).getAttribute('aria-valuetext')

test('a rejected temperature is rolled back, and changes by others arrive', async () => {
  const { home, page, sheet } = await open({
    svcId: '75',
    tile: /^Thermostat/,
    values: { 1: '1', 3: '1', 6: '20' },
    steps: [],
  })
  // The panel shows Fahrenheit, while attributes and commands are in Celsius: 20 gives 20 × 9/5 +
  // 32 = 68. The 24 sent further down gives 75.2, shown as 75.
  await eventually(() => temperature(page), '68℉')
  const { gwId } = home
  const command = { svcId: '75', cmdId: '3' }
  await inspect('POST', 'fault', { gwId, command, outcome: 'refuse', code: -10001 })
  await sheet.getByRole('button', { name: 'Temperature +' }).click()
  await eventually(() => temperature(page), '68℉', SHORT_TIMEOUT)

  const { devId } = home.services.find(({ svcId }) => svcId === '75')!
  const other = await otherClient(home.member.account, home.member.password, gwId)
  // The same command as the refused one, now from another client. The refusal has been used up by
  // the press, so it goes through.
  await other.command(devId, { endpoint: 1, ...command, cmdValue: '24' })
  await eventually(() => temperature(page), '75℉')
  // This change comes from the device itself, without a command from any client.
  await inspect('POST', 'attributes', { devId, ep: 1, values: { 1: '0' } })
  await sheet.getByRole('button', { name: 'Power, Close' }).waitFor()
})

test('selecting the current song again restarts it, on the screen too', async () => {
  const { page, sheet } = await open({ svcId: '83', tile: /^Music/, steps: [] })
  await sheet.getByRole('button', { name: 'Play' }).click()
  // Lets the song play on first, so that the 00:00 at the end can't be the time from before the
  // start.
  await sheet.getByText('00:03').waitFor()
  await sheet.getByRole('button', { name: 'Song list' }).click()
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^Morning Walk/ })
    .click()
  await sheet.getByText('00:00').waitFor()
})
