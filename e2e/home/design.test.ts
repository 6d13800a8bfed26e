/*
 * Applies a house template and disturbs it with refusals, disconnects, a second user and a change
 * of house. The template is carried out in two stages: "Use" creates the rooms, and "End" goes on
 * to the linkages. The heading "Den" marks the end of the first stage in these tests. What the
 * gateway received is read from its journal, which counts commands even if they were never
 * answered.
 */
import { createHome, eventually, inspect, signedIn, withApp } from '../support/app'

withApp()

interface Entry {
  /**
   * The part of a journal entry that the tests read. Calls of other kinds have no `items`, so they
   * are skipped.
   */
  name: string
  values: { items?: { cmdId?: string; cmdValue?: { name: string } }[] }
}

/**
 * Both rooms contain the same lamp, but the houses in these tests have at most one, in the hall.
 */
const lamp = { houseFeatureId: '1', services: [{ endpoint: '1', svcId: '1', svcName: 'Lamp' }] }
const rooms = [
  { roomId: 'a', roomName: 'Hall', features: [lamp] },
  { roomId: 'b', roomName: 'Den', features: [lamp] },
]
/**
 * `room` describes floors and rooms, and `linkage` what is to be automated. The linkage names its
 * target by floor, room and service name, so these texts must agree with the rooms above.
 */
const design = {
  room: { houseSvcVO: { houseName: 'Plan', floors: [{ floorName: 'Ground floor', rooms }] } },
  linkage: {
    linkages: [
      {
        linkageName: 'Auto',
        executeType: '2',
        linkageServices: [
          {
            floorName: 'Ground floor',
            roomName: 'Hall',
            svcName: 'Lamp',
            cmdId: '1',
            cmdValue: '',
          },
        ],
      },
    ],
  },
}

test('a rejected step of a house template is reported and can be retried', async () => {
  // `gwId` is taken out because the faults and the journal need it; the rest is passed on for
  // signing in.
  const { gwId, ...who } = await createHome({ design })
  const { page } = await signedIn(who)
  // Without a service id, the refusal applies to this command whatever service it addresses.
  // "Retry" must then get past the same step.
  await inspect('POST', 'fault', { gwId, command: { cmdId: '51' }, outcome: 'refuse', code: -1 })
  await page.getByRole('button', { name: 'Use', exact: true }).click()
  await page.getByRole('button', { name: 'Retry' }).click()
  await page.getByRole('heading', { name: 'Den' }).waitFor()
})

test('a house template continues after a disconnect, and creates nothing twice', async () => {
  const { gwId, ...who } = await createHome({
    design,
    devices: [{ svcId: '1', name: 'Lamp', room: 'Hall' }],
  })
  const { page } = await signedIn(who)
  const journal = () => inspect<Entry[]>('GET', `journal?gwId=${gwId}&kind=command`)
  // Gives one name per command sent, repeats included, so the comparison checks both what was sent
  // and how often.
  const made = async (cmdId: string) =>
    (await journal())
      .flatMap(({ values }) => values.items ?? [])
      .filter((item) => item?.cmdId === cmdId)
      .map(({ cmdValue }) => cmdValue?.name)

  /**
   * Disconnects after the gateway has received the command and before it replies. The app has to
   * send the command again.
   */
  async function interrupted(cmdId: string, name: string, begin: () => Promise<void>) {
    // The fault has to be posted before `begin`, which triggers the command. One name in the
    // journal shows that the gateway has it, so the links are cut at the right moment; the second
    // name is the repetition, for example first "Den", then "Den" twice.
    await inspect('POST', 'fault', { gwId, command: { cmdId }, outcome: 'silent' })
    await begin()
    await eventually(() => made(cmdId), [name])
    await inspect('DELETE', `links?gwId=${gwId}`)
    await eventually(() => made(cmdId), [name, name])
  }

  await interrupted('15', 'Den', () =>
    page.getByRole('button', { name: 'Use', exact: true }).click(),
  )
  await page.getByRole('heading', { name: 'Den' }).waitFor()
  await interrupted('34', 'Auto', () => page.getByRole('button', { name: 'End' }).click())
  await page.getByText('House design is all set').waitFor()
  // Command 34 was sent twice for "Auto", but the task behind it may be created only once.
  expect((await journal()).filter(({ name }) => name === 'gw_createTask')).toHaveLength(1)
})

test('two users can apply the same house template at once', async () => {
  const home = await createHome({ design, member: true })
  // The member becomes an administrator before signing in, so the app starts with these rights.
  await inspect('POST', 'members', { ...home.member, gwId: home.gwId, administrator: true })
  const phones = await Promise.all([home, home.member].map((who) => signedIn(who)))
  // Replies take 500 to 700 ms, so the second phone starts while the first is still waiting for
  // its answers.
  await inspect('POST', 'slow', { gwId: home.gwId, from: 500, to: 700 })
  for (const { page } of phones)
    await page.getByRole('button', { name: 'Use', exact: true }).click()
  for (const { page } of phones) {
    await page.getByRole('heading', { name: 'Den' }).waitFor()
    // A failed step might show up late, and `count` doesn't wait: without the pause, 0 could be
    // found too early.
    await page.waitForTimeout(3000)
    expect(await page.getByRole('button', { name: 'Retry' }).count()).toBe(0)
  }
})

test('an interrupted house template is completed after returning to its house, and changes no other house', async () => {
  // Both houses have the same lamp in the same room, so commands meant for "Plan" would find a
  // match in "Other" as well.
  const devices = [{ svcId: '1', name: 'Lamp', room: 'Hall' }]
  const plan = await createHome({ name: 'Plan', design, devices })
  const other = await createHome({ name: 'Other', devices })
  const { account } = plan
  // The same account needs both houses, or it couldn't switch between them. This is done before it
  // signs in.
  await inspect('POST', 'members', { gwId: other.gwId, account, administrator: true })
  const { page } = await signedIn(plan)
  // Searches the journal as JSON text, so `text` must be written as it is serialized. The quotes
  // in "cmdId":"15" keep an id such as 150 from matching.
  const sent = async (gwId: string, text: string) =>
    JSON.stringify(await inspect('GET', `journal?gwId=${gwId}&kind=command`)).includes(text)

  async function switchHouse(from: string, to: string) {
    await page.getByTestId('HomeView').getByRole('button', { name: from, exact: true }).click()
    await page.getByTestId('Mine_HouseList').getByRole('radio', { name: to }).click()
    await page.getByRole('button', { name: 'Yes' }).click()
    // The name in the home view shows that the switch is complete; the next step may rely on it.
    await page.getByTestId('HomeView').getByRole('button', { name: to, exact: true }).waitFor()
  }
  /**
   * Switches to another house while the gateway is still executing a command that contains `text`,
   * and then switches back. Replies take long enough for a busy machine to switch in time.
   */
  async function leaveDuring(text: string) {
    await inspect('POST', 'slow', { gwId: plan.gwId, from: 5000, to: 5000 })
    // The command must have reached the gateway before the house is left, otherwise nothing would
    // be under way to interrupt.
    await eventually(() => sent(plan.gwId, text), true)
    await switchHouse('Plan', 'Other')
    // Time for the unfinished template to send something to the wrong house, which the last check
    // would then find in the journal.
    await page.waitForTimeout(4000)
    await inspect('DELETE', `slow?gwId=${plan.gwId}`)
    await switchHouse('Other', 'Plan')
  }

  const use = page.getByRole('button', { name: 'Use', exact: true })
  await use.click()
  await leaveDuring('"cmdId":"15"')
  // After the first interruption the template is started again by hand. After the second one
  // nothing is pressed, so the app has to finish by itself.
  await use.click()
  await page.getByRole('heading', { name: 'Den' }).waitFor()
  await page.getByRole('button', { name: 'End' }).click()
  await leaveDuring('gw_createTask')
  await page.getByText('House design is all set').waitFor()
  // The task was interrupted right before this command, so its presence shows that the linkage was
  // completed in its own house.
  expect(await sent(plan.gwId, '"cmdId":"34"')).toBe(true)
  expect(await sent(other.gwId, '"name":"Auto"')).toBe(false)
})
