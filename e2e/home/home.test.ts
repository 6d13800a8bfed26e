/*
 * Drives the home screen in a browser page and uses `inspect` to read and change the simulated
 * gateway and cloud behind it. A test signs in, acts on the page, then waits for visible text or
 * compares the commands in the gateway's journal. Some tests use the fixed `demo` account, others
 * create a house of their own. Faults and delays are set just before the step they should hit, so
 * the order of the lines matters.
 */
import {
  address,
  createHome,
  eventually,
  inspect,
  openPhone,
  statePersisted,
  signedIn,
  signIn,
  withApp,
  type Phone,
} from '../support/app'

withApp()

const demo = { account: 'anna@example.com', password: 'Linden2025', gwId: 'D0CF5E0A1B2C' }

/**
 * A string name matches any part of the label, ignoring case. `first()` settles the case of
 * several matches, which Playwright would otherwise reject on a click.
 */
const button = ({ page }: Phone, name: string | RegExp) =>
  page.getByTestId('HomeView').getByRole('button', { name }).first()

interface Entry {
  values: { items: { cmdId: string; cmdValue: unknown }[] }
}

/** Values with which the house command `cmdId` was sent to the gateway, in order. */
async function told(gwId: string, cmdId: string) {
  const journal = await inspect<Entry[]>('GET', `journal?gwId=${gwId}&kind=command`)
  // One journal entry can carry several items, so they are flattened before filtering. An entry
  // without items adds nothing.
  return journal
    .flatMap(({ values }) => values.items ?? [])
    .filter((item) => item.cmdId === cmdId)
    .map(({ cmdValue }) => cmdValue)
}

test('the house is armed from its header; a mode with nothing set says so and changes nothing', async () => {
  const phone = await signedIn(demo)
  const { page } = phone
  // Exact: there is also a scene "Leaving home".
  const mode = (name: string) =>
    page.getByTestId('HomeView').getByRole('button', { name, exact: true })
  // `shown` is the label of the current mode, so the click also checks the state before the
  // change. Waiting for the menu to go keeps it from covering the next click.
  const choose = async (shown: string, wanted: string) => {
    await mode(shown).click()
    await page.getByRole('menuitem', { name: wanted }).click()
    await page.getByRole('menu').waitFor({ state: 'detached' })
  }
  await choose('Disarm', 'Home')
  await mode('Home').waitFor()
  // Set only after the first switch has succeeded, so that the refusal hits the change to "Away".
  await inspect('POST', 'fault', {
    gwId: demo.gwId,
    command: { svcId: '103', cmdId: '56' },
    outcome: 'refuse',
    code: -10055,
  })
  await choose('Home', 'Away')
  await page.getByText('No task is set for this security mode').waitFor()
  await mode('Home').waitFor()
  // "Home" was sent as '3' and "Away" as '2'. The refused command is in the journal too, so the
  // header stayed at "Home" because of the refusal and not because nothing was sent.
  expect(await told(demo.gwId, '56')).toEqual(['3', '2'])
})

test('scenes run once per tap, and a switchable one shows its state', async () => {
  const phone = await signedIn(demo)
  await button(phone, 'Film night').click()
  await phone.page.getByText('Turned on').first().waitFor()
  await button(phone, 'Good morning').click()
  // The second tap follows at once and must not send the scene again: the list below has a single
  // entry with sceneId '1'.
  await button(phone, 'Good morning').click()
  await eventually(
    () => told(demo.gwId, '20'),
    [
      { sceneId: '3', state: '2', type: 1 },
      { sceneId: '1', state: '1', type: 0 },
    ],
  )
})

test('each floor shows its rooms, and a room opened within another stays open', async () => {
  // The delay is set before signing in, so it covers the first loading of the house. The label of
  // the first tab is read once, without retrying, so a tab inserted later would not rescue the
  // check.
  await inspect('POST', 'slow', { gwId: demo.gwId, from: 300, to: 300 })
  const phone = await signedIn(demo)
  const { page } = phone
  // "Favorite" must be the first tab as soon as tabs appear. It must not be inserted later, when
  // the floors are already there.
  expect(await page.getByTestId('HomeView').getByRole('tab').first().innerText()).toBe('Favorite')
  await inspect('DELETE', `slow?gwId=${demo.gwId}`)

  await page.getByRole('tab', { name: 'Upper floor' }).click()
  await page.getByRole('heading', { name: 'Kitchen' }).waitFor({ state: 'detached' })
  await page.getByRole('heading', { name: 'Bedroom' }).waitFor()

  await page.getByRole('tab', { name: 'Favorite' }).click()
  await button(phone, 'Winter garden').click()
  await page.getByRole('heading', { name: 'Winter garden' }).waitFor()
  // Reloading before the state is stored could bring back a page that does not know about the
  // opened room yet.
  await statePersisted(phone)
  await page.reload()
  await page.getByRole('heading', { name: 'Winter garden' }).waitFor()
})

test('the home screen shows an unread alarm, however many messages followed, and an offline gateway', async () => {
  const home = await createHome({
    devices: [
      { svcId: '16', name: 'Hall smoke', room: 'Hall' },
      { svcId: '1', name: 'Lamp', room: 'Hall' },
    ],
  })
  const service = (wanted: string) => home.services.find(({ svcId }) => svcId === wanted)!
  // The parity of `count` gives the value: 33 sends '1', 0 sends '0'.
  const turn = (count: number) =>
    inspect('POST', 'attributes', { ...service('1'), values: { 1: String(count % 2) } })
  await inspect('POST', 'message', { ...service('16'), code: '010061' })
  // The changes are awaited one by one to keep their order, and the last one leaves the lamp on.
  // All this happens before the phone signs in, so it has to find the alarm while loading.
  for (let count = 1; count <= 33; count++) await turn(count)
  const phone = await signedIn(home)
  const { page } = phone
  await button(phone, /Hall smoke detected smoke/).waitFor()
  // The lamp was on, so this is a real change. Once its tile shows it, a live update has been
  // processed, and the alarm must still be there.
  await turn(0)
  await button(phone, 'Lights, Turned off').waitFor()
  await button(phone, /Hall smoke detected smoke/).waitFor()

  const warning = page.getByRole('alert').getByText('Place gateway is offline')
  await inspect('POST', 'online', { devId: home.gwId, online: false })
  await warning.waitFor()
  await inspect('POST', 'online', { devId: home.gwId, online: true })
  await warning.waitFor({ state: 'detached' })
})

test('two tabs of a browser show the same state', async () => {
  const home = await createHome({ devices: [{ svcId: '1', name: 'Lamp', room: 'Hall' }] })
  const first = await signedIn(home)
  await statePersisted(first)
  // The new page belongs to the same browser context and so shares its storage. That is why the
  // state of the first tab must be stored before this one opens.
  const second = { ...first, page: await first.context.newPage() }
  await second.page.goto(address())
  const lights = (state: string) =>
    Promise.all([first, second].map((tab) => button(tab, `Lights, ${state}`).waitFor()))
  await lights('Turned off')
  await inspect('POST', 'attributes', { ...home.services[1], values: { 1: '1' } })
  await lights('On')
  // Tapped in the second tab only, yet the first must follow as well.
  await button(second, 'Lights, On').click()
  await lights('Turned off')
})

test('without a house or without rooms the page says what to do', async () => {
  const newcomer = await signedIn({ account: 'new@example.com', password: 'Linden2025' })
  await newcomer.page.getByText('Welcome-new').waitFor()
  await button(newcomer, 'Add gateway').waitFor()

  const empty = await signedIn(await createHome())
  await button(empty, 'Manage Room').waitFor()
  await button(empty, 'Nightlight').click()
  await empty.page.getByText('Please create scenes firstly').waitFor()
  // `waitFor` rejects when its time is up, so a passing test spends the full 1.5 seconds here.
  // Counting at once could miss a message that appears late.
  await expect(empty.page.getByText('Setting failed').waitFor({ timeout: 1500 })).rejects.toThrow()
})

test('"Add gateway" does not show before the houses are loaded', async () => {
  const home = await createHome()
  const path = '/iot/v7/user/house/info/using'
  await inspect('POST', 'fault', { account: home.account, path, outcome: 'refuse', code: 10601 })
  const phone = await openPhone()
  await signIn(phone.page, home)
  // `count()` does not wait. The zero below means something only while loading is visibly under
  // way.
  await phone.page.getByRole('progressbar', { name: 'Loading...' }).waitFor()
  expect(await button(phone, 'Add gateway').count()).toBe(0)
  await button(phone, 'Manage Room').waitFor()
})
