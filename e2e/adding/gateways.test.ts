/*
 * Follows gateways into a house, whether scanned, typed or found nearby, from a new account's
 * first house to an application to join somebody else's. Small helpers bring the page to a
 * starting point, and found completes the creation of a house once a gateway has been accepted.
 * The test server supplies gateways, events and refusals through inspect, and its journal shows
 * which commands and requests really arrived. Faults and gateways are set up before the step that
 * needs them, because the app reacts as soon as it asks or is told.
 */
import { type Page } from 'playwright-core'

import {
  address,
  createHome,
  eventually,
  inspect,
  otherClient,
  signedIn,
  withApp,
} from '../support/app'
import { cameraSwitches, showToCamera } from '../support/camera'
import { doubleTap } from '../support/doubleTap'

// The switches apply to the browser for all tests here. What the camera shows is set separately by
// showToCamera, which has to run before the scanner opens.
withApp(...cameraSwitches)

/** Signs in with an account that has no house. */
async function newcomer() {
  // createHome supplies an account together with a house, so a second client signs in as that
  // account and leaves the house. It hangs up before the app signs in, and the app then starts
  // without a house. The account is returned along with the phone because faults and journal
  // queries need it.
  const home = await createHome()
  const { account, password, gwId, houseId } = home
  const phone = await otherClient(account, password, gwId)
  await phone.post('/iot/v7/user/house/member/exit', { houseId })
  phone.hangUp()
  return { ...(await signedIn(home)), account }
}

async function toStart(page: Page) {
  await page.getByRole('tab', { name: 'Mine' }).click()
  await page.getByText('Place', { exact: true }).click()
  await page.getByTestId('Mine_HouseList').getByRole('button', { name: /add/i }).last().click()
  await page.getByTestId('AddGW_Main').waitFor()
}

async function toTypedId(page: Page) {
  // No code is passed, as the id is going to be typed instead of scanned.
  showToCamera()
  await toStart(page)
  await page.getByRole('button', { name: 'Scan QR code' }).click()
  await page.getByText('Enter gateway ID').click()
}

async function toNearby(page: Page) {
  await page.getByRole('tab', { name: 'Device' }).click()
  await page.getByRole('button', { name: 'Add device' }).click()
  await page.getByText('Nearby devices').click()
  // More than one tab can carry this name, and the one on the page opened last is wanted.
  await page.getByRole('tab', { name: 'Gateway', exact: true }).last().click()
}

/**
 * Returns right after the confirmation. Depending on the id, a dialog or another page follows, and
 * the caller waits for it.
 */
async function typeId(page: Page, id: string) {
  await page.getByPlaceholder('Enter gateway ID').fill(id)
  await page.getByTestId('AddGW_InputID').getByRole('button', { name: 'Yes' }).click()
}

const create = (page: Page) =>
  page.getByRole('dialog').getByRole('button', { name: 'Create', exact: true }).click()

/**
 * Expects the dialog that offers to create a house. The last 'Yes' starts the creation, so a fault
 * for one of its requests must be set before this call.
 */
async function found(page: Page) {
  await create(page)
  await page.getByText('Mother', { exact: true }).click()
  await page.getByRole('button', { name: 'Yes' }).last().click()
}

/**
 * The room is confirmed, not picked: the picker must already have it selected, and the wait fails
 * if another one was saved.
 */
const choose = async (page: Page, room: string) => {
  await page.getByRole('button', { name: 'Room', exact: true }).click()
  await page.getByRole('button', { name: `Room, ${room}` }).waitFor()
}

/**
 * One journal entry can carry several items. They are flattened into one list, those without a
 * cmdId are dropped, and the entry's devId is copied to each. An entry for 'a' with items {cmdId:
 * '1'} and {svcId: '6'} gives a single result, with devId 'a' and cmdId '1'.
 */
const commandsTo = async (gwId: string) => {
  const journal = await inspect<
    { values: { devId?: string; items?: { svcId: string; cmdId?: string; cmdValue: unknown }[] } }[]
  >('GET', `journal?gwId=${gwId}&kind=command`)
  return journal.flatMap(({ values: { devId, items = [] } }) =>
    items.filter(({ cmdId }) => cmdId).map((item) => ({ devId, ...item })),
  )
}

test('from a gateway in its box to a lamp that is switched on', async () => {
  showToCamera('GWQ4100031')
  const { page } = await newcomer()
  const home = page.getByTestId('HomeView')
  await home.getByRole('button', { name: 'Add gateway' }).click()
  await page.getByRole('button', { name: 'Scan QR code' }).click()
  await found(page)

  const created = page.getByTestId('Mine_CreateHouseSuccess')
  // The gateway's own room comes first. The lamp added afterwards is put into the same room on its
  // own page.
  await created.getByText('Not set').click()
  await choose(page, 'Living room')
  await created.getByRole('button', { name: 'Continue adding' }).click()
  await page.getByText('Color lamp', { exact: true }).click()
  await page.getByRole('button', { name: 'It blinks' }).click()
  const added = page.getByTestId('Device_Add_Success')
  await added.getByRole('button', { name: 'Room, Not set' }).click()
  await choose(page, 'Living room')
  await added.getByRole('button', { name: 'Return' }).click()

  const lights = home.getByRole('button', { name: /^Lights/ })
  await lights.click()
  // The pattern requires 'On' after 'Lights', so the wait ends when the button reports the new
  // state and not merely when the tap was taken.
  await home.getByRole('button', { name: /^Lights.*On/ }).waitFor()
})

test('each reason why a gateway can not be added has its own dialog, and the next id can be typed', async () => {
  const { page } = await newcomer()
  // This home is not signed in. It exists so that its gateway id already belongs to a house.
  const stranger = await createHome({ name: 'Stranger' })
  await toTypedId(page)
  for (const [id, title] of [
    ['GW2025000012', 'Gateway needs upgrade'],
    ['GW2025000013', 'Gateway offline'],
    ['GW2025000014', 'Upgrade not supported'],
    ['GW2025000015', 'Unsupported device'],
    ['GW2025000016', 'Unknown device'],
    ['GW2025000018', 'Gateway version is too low'],
    ['NOTHING', 'Unknown device'],
  ] as const) {
    await typeId(page, id)
    const notice = page.getByRole('dialog', { name: title })
    await notice.getByText(`Gateway ID: ${id}`).waitFor()
    await notice.getByRole('button').last().click()
    // The dialog must be gone before the next id is typed, since the input page lies beneath it.
    // Its title is also reused: 'Unknown device' stands for two of the ids.
    await notice.waitFor({ state: 'detached' })
  }
  // An id that belongs to a house leads to the application to join, not to an error dialog.
  await typeId(page, stranger.gwId)
  await page.getByTestId('Mine_HouseApplyJoin').getByText('Stranger').waitFor()
})

test('a house is created once, despite a failed attempt and a double tap', async () => {
  const { page, account } = await newcomer()
  await toTypedId(page)
  await typeId(page, 'GWQ4800032')
  await page.getByRole('button', { name: 'Start now' }).click()
  const path = '/iot/v7/user/house/switch'
  // The refusal hits the request that switches to a house, not the creation request counted at the
  // end. It is set just before found, whose last step sets off the creation.
  await inspect('POST', 'fault', { account, path, outcome: 'refuse', code: 10601 })
  await found(page)
  const form = page.getByTestId('AddGW_CreateHouse')
  // The first attempt to create the house has failed. Change its name here: the second attempt must
  // use the new name.
  await form.getByPlaceholder('Enter Place name').fill('Pier ')
  // Two quick taps on the retry must have the effect of one. Together with the failed attempt that
  // makes three chances to create a house too many.
  await doubleTap(form.getByRole('button', { name: 'Yes' }))

  const created = page.getByTestId('Mine_CreateHouseSuccess')
  // The name was typed as 'Pier ' and shows without its trailing blank.
  await created.getByText('“Pier”').waitFor()
  await created.getByRole('button', { name: 'Room, Not set' }).waitFor()
  await created.getByRole('button', { name: 'Back to homepage' }).click()
  await page.getByTestId('HomeView').getByText('No Room').waitFor()
  // cmdValue holds JSON text. If no such command was sent, String gives 'undefined' and JSON.parse
  // throws, so a missing layout fails the test too. toMatchObject demands exactly these two
  // entries in this order, but allows further fields in them.
  const layout = (await commandsTo('GWQ4800032')).find(({ svcId }) => svcId === '57')
  expect(JSON.parse(String(layout?.cmdValue))).toMatchObject([{ type: '1_2' }, { type: '1_1' }])
  const journal = await inspect<{ name: string; answer?: { resultCode: string } }[]>(
    'GET',
    `journal?account=${account}&kind=request`,
  )
  // Refused attempts do not count: what matters is how many houses the server really made.
  const made = journal.filter(
    ({ name, answer }) => name === 'POST /iot/v7/user/house' && answer?.resultCode === '0',
  )
  expect(made).toHaveLength(1)
})

test('a gateway joins the selected house, not the current one', async () => {
  const first = await createHome({ name: 'Town' })
  const lake = await createHome({ name: 'Lake' })
  const { account } = first
  // The account of the first home also becomes an administrator of the second, so that one user
  // has two houses to choose from.
  await inspect('POST', 'members', { gwId: lake.gwId, account, administrator: true })
  const { page } = await signedIn(first)
  await page.getByRole('tab', { name: 'Device' }).click()
  await page.getByRole('button', { name: 'Add device' }).click()
  await page.getByText('Nearby devices').click()
  await page.getByRole('tab', { name: 'Gateway', exact: true }).last().click()
  await page.getByText('GW2025000001').click()
  await page.getByRole('button', { name: 'Add to existing Place' }).click()
  const houses = page.getByTestId('Add_GW_HouseList')
  await houses.getByRole('radio', { name: /Lake/ }).click()
  await houses.getByRole('button', { name: 'Yes' }).click()
  await page.getByTestId('Add_Child_Gateway_Success').getByText('Join succeeded').waitFor()
  const joins = async (gwId: string) =>
    (await commandsTo(gwId)).filter(({ cmdId }) => cmdId === '71').map(({ cmdValue }) => cmdValue)
  // The current house's gateway must have received no join command, and the one in Lake exactly
  // one with the new id. Checking both sides catches a command that went to the wrong house or to
  // both.
  expect([await joins(first.gwId), await joins(lake.gwId)]).toEqual([[], ['GW2025000001']])
})

test('a selected nearby gateway is checked again when it comes online', async () => {
  const home = await createHome()
  const { account } = home
  // The gateway is created with state '2', and the event below reports state '1' for it.
  const { deviceId } = await inspect<{ deviceId: string }>('POST', 'gateway', {
    account,
    state: '2',
  })
  const { page } = await signedIn(home)
  await toNearby(page)
  await page.getByText(deviceId).click()
  // The selection has to be in place before the event arrives, as the check under test concerns a
  // selected gateway.
  await page.getByRole('radio', { checked: true }).waitFor()
  const payload = { gwId: deviceId, state: '1' }
  // Nothing is tapped after this event, so the dialog can only come from the app checking the
  // gateway again.
  await inspect('POST', 'event', { account, event: 'gw_onlineStatus', payload })
  await page.getByRole('dialog', { name: 'Gateway needs upgrade' }).waitFor()
})

test('a nearby panel of another house leads to an application to join that house', async () => {
  const home = await createHome()
  const { gwId } = await createHome({ name: 'Stranger', gateway: { devType: 'gwq49' } })
  // Passing the id of the other home's gateway makes that same panel appear nearby for this
  // account, although it belongs to a house already.
  await inspect('POST', 'gateway', { account: home.account, deviceId: gwId })
  const { page } = await signedIn(home)
  await toNearby(page)
  await page.getByText(gwId).click()
  await page.getByRole('button', { name: /^Apply/ }).click()
  await page.getByRole('button', { name: 'Start now' }).click()
  await page.getByTestId('Mine_HouseApplyJoin').getByText('Stranger').waitFor()
})

test('the room and layout of a new wall panel are saved, also when leaving by the back button', async () => {
  const home = await createHome({ devices: [{ svcId: '1', room: 'Den' }] })
  const order = { account: home.account, devType: 'gwq49' }
  const { deviceId } = await inspect<{ deviceId: string }>('POST', 'gateway', order)
  const { page } = await signedIn(home)
  await page.getByRole('tab', { name: 'Device' }).click()
  await page.getByRole('button', { name: 'Add device' }).click()
  await page.getByText('Nearby devices').click()
  await page.getByRole('tab', { name: 'Gateway', exact: true }).last().click()
  await page.getByText(deviceId).click()
  await page.getByRole('button', { name: 'Add to existing Place' }).click()
  await page.getByTestId('Add_GW_HouseList').getByRole('button', { name: 'Yes' }).click()
  const joined = page.getByTestId('Add_Child_Gateway_Success')
  // Select the room only after coming back from the device list.
  await joined.getByRole('button', { name: 'Continue adding' }).click()
  // The device list must have covered the success page before goBack. Going back too early would
  // leave the success page itself.
  await joined.getByText('Not set').waitFor({ state: 'hidden' })
  await page.goBack()
  await joined.getByText('Not set').click()
  await choose(page, 'Den')
  // The page is left by the browser's back step instead of a button on it. The layout must be sent
  // on this way out as well.
  await page.goBack()
  // One '[Den]' belongs to the device the home started with, the other to the new panel.
  await eventually(() => page.getByTestId('Device_Main').getByText('[Den]').count(), 2)
  // Commands for the panel travel through the home's gateway, so the journal is read by that
  // gateway's id and the panel is recognised by devId.
  const hasLayout = async () =>
    (await commandsTo(home.gwId)).some(({ devId, cmdId }) => devId === deviceId && cmdId === '1')
  await eventually(hasLayout, true)
})

test('a mini gateway gets its Wi-Fi on its own setup page, and then a house is created with it', async () => {
  const { page, account } = await newcomer()
  // The gateway starts offline, so typing its id leads to the Wi-Fi instructions before a house
  // can be created.
  const order = { account, devType: 'gwq47', online: false }
  const { deviceId } = await inspect<{ deviceId: string }>('POST', 'gateway', order)
  await toTypedId(page)
  await typeId(page, deviceId)
  await page.getByText('Indicator is flashing green').click()
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByText('Go to set').click()
  await page.getByText(/^Mini_\w+$/).click()
  await page.getByRole('button', { name: 'Connected' }).click()

  // The setup page is embedded in an iframe, which locators of the outer page do not reach into.
  // The frame locator finds the field there, and Enter submits it.
  const password = page.frameLocator('iframe').getByLabel('Password')
  await password.fill('Linden2025')
  await password.press('Enter')
  await page.getByRole('button', { name: 'Next' }).last().click()
  // From here on the steps are the same as for a gateway that was online from the start.
  await found(page)
  await page.getByTestId('Device_Add_CreateHouseSuccess').getByText(deviceId).waitFor()
})

test('a partner service whose authorization failed is authorized by the code of its panel only', async () => {
  // Builds the text of a panel's code from the address of the running test server, so a code
  // differs by the part after 'partner/' alone.
  const partner = (id: string) => `${address()}/iot/v7/oauth/partner/${id}`
  const { page, account } = await newcomer()
  // The scanner appears on two pages, and the test id given as route picks the right one. Typing
  // into its text field takes the place of a camera image.
  const enter = async (route: string, code: string) => {
    const scanner = page.getByTestId(route)
    await scanner.getByPlaceholder('Or type or paste the code').fill(code)
    await scanner.getByRole('button', { name: 'Yes' }).click()
  }
  showToCamera()
  await page.getByTestId('HomeView').getByRole('button', { name: 'Add gateway' }).click()
  await page.getByRole('button', { name: 'Scan QR code' }).click()
  // A longer path than that of a panel's code must be rejected, even though it begins like a valid
  // one.
  await enter('Device_QRScan', partner('GWQ4800041/confirm'))
  const invalid = page.getByText('Invalid QR code')
  await invalid.waitFor()
  // The message has to disappear first. Otherwise the wait for it after the next wrong code could
  // be satisfied by this old one.
  await invalid.waitFor({ state: 'detached' })
  await enter('Device_QRScan', partner('GWQ4800041'))
  await page.getByText('Hazel voice').waitFor()
  await page.getByRole('button', { name: 'Authorize' }).click()
  await page.getByRole('button', { name: 'Start now' }).click()
  const path = '/iot/v7/oauth/partner/GWQ4800041/confirm'
  // The confirmation is refused once, after the user has agreed to it. The gateway is accepted but
  // the service stays without authorization, and the dialog offers another scan.
  await inspect('POST', 'fault', { account, path, outcome: 'refuse', code: 10601 })
  await found(page)
  const notice = page.getByRole('dialog', { name: 'Adding timed out' })
  await notice.getByRole('button', { name: 'Scan QR code' }).click()

  // This code is well formed but belongs to another panel, so it is refused here. The code of the
  // panel being added then opens the authorization again.
  await enter('Vudavo_Author', partner('GWQ4800042'))
  await invalid.waitFor()
  await enter('Vudavo_Author', partner('GWQ4800041'))
  await page.getByRole('dialog', { name: 'Hazel voice' }).getByText('Authorize').click()
  await page.getByTestId('Device_Add_CreateHouseSuccess').getByText('GWQ4800041').waitFor()
})
