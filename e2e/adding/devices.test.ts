/*
 * Walks through adding devices to a gateway: by search and guide, by scanning nearby, and by the
 * address of a bridge. The app runs against a test server on which devices can join, go offline or
 * have commands refused through inspect. Timing is the main subject, so tests cut links, slow the
 * gateway or hold socket traffic back with a gate while the user goes on tapping. Results are read
 * from the page, from the journal of gateway commands and from the state the phone has persisted.
 */
import { type Page } from 'playwright-core'

import {
  attributesReceived,
  createHome,
  eventually,
  inspect,
  openPhone,
  persistedState,
  signedIn,
  signIn,
  withApp,
  type TestHome,
} from '../support/app'
import { createSocketGate } from '../support/socketGate'

withApp()

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

async function openHub(page: Page) {
  await page.getByTestId('tab_device').click()
  await button(page, 'Add device').first().click()
  await page.getByTestId('Device_Add').waitFor()
}

async function atHub(devices: object[]) {
  const home = await createHome({ devices })
  const { page } = await signedIn(home)
  await openHub(page)
  return { home, page }
}

const join = ({ gwId }: TestHome, name: string, svcId = '1') =>
  inspect<{ devId: string }>('POST', 'join', { gwId, device: { svcId, name } })

/** Number of pairing commands that the gateway has received. */
const openings = async ({ gwId }: TestHome) => {
  const entries = await inspect<{ value?: unknown }[]>('GET', `journal?gwId=${gwId}&kind=command`)
  // The entry is searched as text, wherever the command sits in it. The closing quote belongs to
  // the pattern, so "cmdId":"9" counts and "cmdId":"96" does not.
  return entries.filter((entry) => JSON.stringify(entry).includes('"cmdId":"9"')).length
}

/**
 * Nothing here picks the room: the second click confirms what the picker has selected, and the
 * last wait checks that it was the expected room. It works as long as that room is the preselected
 * one.
 */
async function putInto(page: Page, room: string) {
  await page.getByRole('button', { name: /^Room,/ }).click()
  await button(page, 'Room').click()
  await button(page, `Room, ${room}`).waitFor()
}

test('a device is found by name, added by its guide, and works from its tile', async () => {
  const { home, page } = await atHub([{ svcId: '12', name: 'Old curtain', room: 'Den' }])
  await button(page, 'Search device').click()
  // The capitals and the missing ending are deliberate: 'SOCK' has to find 'Socket'.
  await page.getByPlaceholder('Search device').fill('SOCK')
  await page.getByTestId('Device_Add_Search').getByText('Socket', { exact: true }).click()
  await button(page, 'It blinks').click()
  const guide = page.getByTestId('Device_Add_Guide2')
  await guide.getByRole('timer').waitFor()

  // Disconnect while the device joins.
  await inspect('DELETE', `links?gwId=${home.gwId}`)
  const added = page.getByTestId('Device_Add_Success')
  await added.waitFor()
  await added.getByRole('textbox').fill('A lamp with a name of 24 letters, no more')
  await page.keyboard.press('Enter')
  await putInto(page, 'Den')
  // The text typed above has 41 characters, and the field may keep no more than 24 of them.
  expect(await added.getByRole('textbox').inputValue()).toHaveLength(24)
  await button(page, 'Return').click()
  // The tile's accessible name contains state and room, so this click also checks that the device
  // was put into Den and starts switched off. The changed name then shows that it reacts.
  await button(page, 'Socket, Turned off, Den').click()
  await button(page, 'Socket, On, Den').waitFor()
})

/** How many switches have a room, as far as this phone has been told. */
const switchesInRooms = async (page: Page) =>
  Object.values((await persistedState({ page }))?.devStore.sevmap ?? {}).filter(
    ({ svcId, zone }) => svcId === '1' && zone,
  ).length

test('devices that join within a second are each set up, and then no longer listed as new', async () => {
  const { home, page } = await atHub([{ svcId: '1', name: 'Old light', room: 'Den' }])
  await page.getByRole('tab', { name: 'Nearby devices' }).click()
  await eventually(() => openings(home), 1)
  const old = home.services.find(({ svcId }) => svcId === '1')!
  // The old light leaves and returns around the joins. It must not be taken for a new device, so
  // the list below has 4 entries and not 5.
  await inspect('POST', 'online', { devId: old.devId, online: false })
  await Promise.all(['First', 'Second', 'Third', 'Unwanted'].map((name) => join(home, name)))
  await inspect('POST', 'online', { devId: old.devId, online: true })

  const news = page.getByTestId('Device_Add').getByRole('checkbox')
  await eventually(() => news.count(), 4)
  const unwanted = page.getByRole('checkbox', { name: 'Unwanted' })
  await unwanted.click()
  await inspect('POST', 'attributes', { devId: old.devId, ep: 1, values: { 1: '1' } })
  // The report from the old light should change nothing, so there is no visible event to wait for.
  // The pause gives an unwanted re-selection time to happen before the check.
  await page.waitForTimeout(500)
  expect(await unwanted.getAttribute('aria-checked')).toBe('false')

  await button(page, 'Go to set').click()
  const tour = page.getByTestId('ZMSetSvcInfo')
  await tour.getByRole('button', { name: 'Room, Not set' }).waitFor()
  await page.goBack()
  // Leaving the tour without setting a room keeps the three chosen devices in the list, while the
  // deselected one is gone.
  await eventually(() => news.count(), 3)
  await button(page, 'Go to set').click()
  for (const next of ['Next', 'Next', 'OK']) {
    await tour.getByRole('button', { name: 'Room, Not set' }).waitFor()
    await putInto(page, 'Den')
    // 'OK' marks the last page and is not pressed. That page is left with goBack below, and its
    // device must count as set up all the same.
    if (next === 'Next') await button(page, next).click()
  }
  // The last device counts as set up once the gateway has reported its room.
  await eventually(() => switchesInRooms(page), 4)
  await page.goBack()
  await page.getByText('Scanning...').waitFor()
  expect(await news.count()).toBe(0)
  // Returning to the scan sends a second pairing command, in addition to the one from opening the
  // tab.
  await eventually(() => openings(home), 2)
})

test('a device that joins while the phone is still loading the home is found too', async () => {
  const home = await createHome({ devices: [{ svcId: '12', room: 'Den' }] })
  // Slowing the gateway before sign-in keeps the home loading while the guide is opened and the
  // device joins.
  await inspect('POST', 'slow', { gwId: home.gwId, from: 1000, to: 2000 })
  const { page } = await signedIn(home)
  await page.getByTestId('tab_device').click()
  await button(page, 'Add device').first().click()
  await button(page, 'Socket').click()
  await button(page, 'It blinks').click()
  await page.getByTestId('Device_Add_Guide2').waitFor()
  await join(home, 'Early socket', '9')
  await page.getByTestId('Device_Add_Success').waitFor()
})

test('whether the gateway supports Zigbee 3.0 is only said once the gateway is loaded', async () => {
  const home = await createHome({ gateway: { devType: 'gwq44' }, devices: [{ svcId: '1' }] })
  // The gate has to be handed over when the phone is opened, before any traffic exists. Traffic is
  // held while the callback runs, so the gateway's data cannot arrive before 'Loading, please
  // wait' is seen.
  const line = createSocketGate()
  const { page } = await openPhone({ line })
  await line.heldDuring(async () => {
    await signIn(page, home)
    await openHub(page)
    await button(page, 'Presence sensor').click()
    await page.getByText('Loading, please wait').waitFor()
  })
  // The gate is open again, but the data still needs time to arrive. Tapping before this attribute
  // is there could show the loading message once more.
  await attributesReceived({ page }, '103', ['28'])
  await button(page, 'Presence sensor').click()
  await button(page, 'Go to add').click()
  await page.getByText('Zigbee 3.0 channel').waitFor()
})

test('"gateway full" shows on top of any page, and the guide continues once there is room', async () => {
  const home = await createHome({ devices: [{ svcId: '12', room: 'Den' }] })
  const line = createSocketGate()
  const { page } = await signedIn(home, { line })
  await page.getByRole('heading', { name: 'Den' }).waitFor()
  const command = { svcId: '103', cmdId: '9' }
  // The two refusals are used up by 'Add device' and 'It blinks', and each one opens the dialog.
  // The third pairing command, from 'Start searching', is accepted.
  const refusal = { gwId: home.gwId, command, outcome: 'refuse', code: -10105, times: 2 }
  await inspect('POST', 'fault', refusal)
  const takeNote = () =>
    page.getByRole('dialog', { name: 'Unable to add device' }).getByRole('button').click()
  // Hold back the gateway's replies until the page with the pairing instructions is open. Only then
  // does the app learn that the gateway has rejected the pairing command, which "Add device" had
  // sent.
  await line.heldDuring(async () => {
    await openHub(page)
    await button(page, 'Socket').click()
    await button(page, 'It blinks').waitFor()
  })
  await takeNote()
  await button(page, 'It blinks').click()
  await takeNote()
  // While the gateway refuses, the guide must not count down as if a search were running.
  expect(await page.getByRole('timer').count()).toBe(0)
  await button(page, 'Start searching').click()
  await page.getByRole('timer').waitFor()
  await page.getByTestId('Device_Add_Success').waitFor()
})

test('a light bridge joins once its button is pressed', async () => {
  const { home, page } = await atHub([{ svcId: '1' }])
  await page.getByRole('tab', { name: 'Other' }).click()
  await button(page, 'Light bridge').click()
  const command = { svcId: '103', cmdId: '76' }
  // The refusal applies to one command, so the second 'Search' finds the bridge. Searching and
  // adding use the same command, and the code decides the message: -10001 reads as a timeout, 3 as
  // a failure to add.
  await inspect('POST', 'fault', { gwId: home.gwId, command, outcome: 'refuse', code: -10001 })
  await button(page, 'Search').click()
  await page.getByText('Request timed out').waitFor()
  await button(page, 'Search').click()
  await page.getByRole('radio', { name: 'Bridge on the shelf' }).click()
  await inspect('POST', 'fault', { gwId: home.gwId, command, outcome: 'refuse', code: 3 })
  await button(page, 'Go to set').click()
  await page.getByText('Failed to add device').waitFor()
  await button(page, 'Retry').click()

  // After the failed attempt the bridge is added by its address, without going through the search
  // results again.
  await page.getByText('Enter IP address manually').click()
  await page.getByPlaceholder('IP address').fill('192.168.1.64')
  await button(page, 'Next').click()
  await page.getByTestId('Device_Add_Success').waitFor()
  // The house has no rooms yet: the selected room becomes its first.
  await putInto(page, 'Living room')
})
