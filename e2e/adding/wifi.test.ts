/*
 * Adds devices of many types through the app's own pages, most of which ask for a code, a Wi-Fi
 * network or both. Small helpers click through one step each, `journeys` chains them per device
 * type, and `add` puts the common start and end around a journey. Some tests stop midway to look
 * at one page, or use `inspect` to make the simulator fail, answer or send events at a chosen
 * moment. The last test runs several journeys at once and then searches the phones' lines for
 * secrets.
 */
import { type Page } from 'playwright-core'

import {
  createHome,
  eventually,
  inspect,
  otherClient,
  signedIn,
  withApp,
  type Phone,
  type TestHome,
} from '../support/app'

withApp()

/**
 * The last test looks for this password in its own literal pattern, together with the code after
 * `SC:` in `camera`. Change them together, or that check passes without checking anything.
 */
const PASSWORD = 'Linden2025'

/**
 * Looks for the button only inside the page with the test ID `route`. `name` matches any part of
 * the label, regardless of case, because `exact` isn't set.
 */
const next = (page: Page, route: string, name = 'Next') =>
  page.getByTestId(route).getByRole('button', { name }).click()

async function choose(page: Page, name: string) {
  await page.getByRole('tab', { name: 'Device' }).click()
  await page.getByRole('button', { name: 'Add device' }).click()
  await page.getByRole('button', { name: 'Search device' }).click()
  const search = page.getByTestId('Device_Add_Search')
  await search.getByRole('textbox').fill(name)
  await search.getByRole('button', { name, exact: true }).click()
}

async function scan(page: Page, code: string) {
  await page.getByRole('button', { name: /Start adding|Scan QR code/ }).click()
  await page.getByPlaceholder('Or type or paste the code').fill(code)
  await page.keyboard.press('Enter')
}

async function nameNetwork(page: Page, route: string) {
  const form = page.getByTestId(route)
  await form.getByRole('textbox', { name: 'Wi-Fi name' }).fill('Linden')
  await form.getByPlaceholder('Enter Wi-Fi passcode').fill(PASSWORD)
  await next(page, route)
}

/**
 * The model defaults to the first four characters of the ID: `KX6300101` gives
 * `(SN:KX6300101,DT:KX63,SC:L2A7F3C9,NC:015)`. A longer model must be passed, as for
 * `DHEM0100101`, from which the default would take just `DHEM`.
 */
const camera = (id: string, model = id.slice(0, 4)) => `(SN:${id},DT:${model},SC:L2A7F3C9,NC:015)`

async function passGuide(page: Page, guide: string) {
  // This guide has a checkbox that is ticked before "Next"; the other guide goes on without one.
  if (guide === 'Infrared_Guide') await page.getByTestId(guide).getByRole('checkbox').click()
  await next(page, guide)
}

/**
 * Adds an infrared blaster. Another device of the same type comes online meanwhile, and must not be
 * taken for the new one.
 */
const blaster = (guide: string, network: string, devType: string) =>
  async function (page: Page, { gwId }: TestHome) {
    await passGuide(page, guide)
    // The clock starts before the network is submitted, so the measured time includes the whole
    // connection and can't come out too short.
    const began = Date.now()
    await nameNetwork(page, network)
    const other = { svcId: '44', name: 'Other', ep: 100, devType }
    await inspect('POST', 'join', { gwId, device: other })
    await page.getByTestId('Device_Add_Success').waitFor()
    // The new device needs 5 s to connect to its Wi-Fi. If the success page appears earlier, the
    // app has taken the other device for the new one.
    expect(Date.now() - began).toBeGreaterThanOrEqual(5000)
  }

test.each([
  ['YK0100091', 'Yaokan_Infrared_AddGuide', 'Yaokan_Infrared_InputWifi'],
  ['IF0200091', 'Infrared_Guide', 'Infrared_Input_Wifi'],
])('the scanned blaster %s asks for its network', async (code, guide, network) => {
  // Nothing is chosen in the catalogue here, unlike in the journeys: the code alone must lead to
  // the right guide and network form.
  const { page } = await signedIn(await createHome())
  await page.getByRole('tab', { name: 'Device' }).click()
  await page.getByRole('button', { name: 'Add device' }).click()
  await scan(page, code)
  await passGuide(page, guide)
  await page.getByTestId(network).getByRole('textbox', { name: 'Wi-Fi name' }).waitFor()
})

/**
 * Name of a device in the app's catalogue → steps that add the device, once it has been selected
 * there.
 */
const journeys: Record<string, (page: Page, home: TestHome) => Promise<void>> = {
  async 'Outdoor PTZ camera'(page) {
    await scan(page, camera('KX6300101'))
    await next(page, 'LC_Device_Add_SoftApView', 'Connect automatically')
    await page.getByTestId('LC_Device_Wifi_Selected').getByText('Linden', { exact: true }).click()
    await page.getByPlaceholder('Enter Wi-Fi passcode').fill(PASSWORD)
    await next(page, 'LC_Device_Wifi_SetPass')
  },
  async 'Outdoor camera'(page) {
    await scan(page, camera('KX6200101'))
    await next(page, 'Ai_CameraWiredTip')
  },
  async 'AI camera'(page) {
    // These values belong to a second home, not to the one that the phone is signed in to. Its
    // owner binds the camera first, so that the phone then finds it already bound. The ID and the
    // password must be those in the scanned code.
    const { account, password, gwId, houseId } = await createHome()
    const owner = await otherClient(account, password, gwId)
    const device = { deviceId: 'KX6100101', deviceType: 'KX61', devicePassword: 'L2A7F3C9' }
    await owner.post('/iot/v7/user/house/device/bind', { ...device, houseId })
    await scan(page, camera(device.deviceId))
    await next(page, 'Ai_CameraAlreadyBind', 'Continue adding')
  },
  /**
   * Disconnects while the camera reads the QR code, so that the phone misses the cloud's event
   * about the camera.
   */
  async 'Camera XM01'(page, { gwId, account }) {
    await scan(page, 'XM0100101')
    await nameNetwork(page, 'XMai_Camera_InputWifi')
    await page.getByTestId('XMai_Camera_Scan').getByRole('img').first().waitFor()
    await inspect('DELETE', `links?gwId=${gwId}`)
    const path = '/iot/v7/user/house/device/bind'
    // A request of this account to bind a device fails as well. `add` still expects the success
    // page, so neither the lost link nor the failed request may end the journey.
    await inspect('POST', 'fault', { account, path, outcome: 'fail' })
  },
  async 'Door bell'(page) {
    await next(page, 'Device_Add_Guide1', 'It blinks')
    await nameNetwork(page, 'Eques_Input_Wifi')
    await next(page, 'Eques_Wifi_Info')
  },
  async 'Video intercom'(page) {
    await scan(page, camera('DHEM0100101', 'DHEM01'))
  },
  async 'Music HSB8'(page) {
    await scan(page, 'HSB800101')
    await next(page, 'Device_Add_HSB8_Music', 'Continue adding')
  },
  'Wi-Fi IR transmitter': blaster('Infrared_Guide', 'Infrared_Input_Wifi', 'IF02'),
  'Wi-Fi IR transmitter YK01': blaster(
    'Yaokan_Infrared_AddGuide',
    'Yaokan_Infrared_InputWifi',
    'YK01',
  ),
  async 'Air conditioner AC'(page) {
    await next(page, 'Device_Add_JD_BrandList', 'Alder')
    await page.getByRole('button', { name: 'Alder Breeze' }).click()
    await nameNetwork(page, 'Device_Add_JD_ConfigWifi')
    const description = page.getByTestId('Device_Add_JD_ProductDesc')
    await description.getByRole('checkbox').click()
    await next(page, 'Device_Add_JD_ProductDesc')
    await next(page, 'Device_Add_JD_ProductDesc')
  },
}

/**
 * `name` is used three times: to search the catalogue, to pick the journey, and to find the new
 * device in the list at the end. It must therefore be a key of `journeys`; the `!` hides a missing
 * one from the type checker, and the call would then throw.
 */
async function add(name: string, home: TestHome): Promise<Phone> {
  const phone = await signedIn(home)
  const { page } = phone
  await choose(page, name)
  await journeys[name]!(page, home)
  await next(page, 'Device_Add_Success', 'Return')
  await page.getByRole('tab', { name: 'Device' }).click()
  // Matches part of a label, and takes the first match because several buttons may contain the
  // name.
  await page.getByTestId('Device_Main').getByRole('button', { name }).first().waitFor()
  return phone
}

test('the password of a network is offered again, after a failed attempt too', async () => {
  const home = await createHome()
  const { page } = await signedIn(home)
  const form = page.getByTestId('Yaokan_Infrared_InputWifi')
  const field = form.getByPlaceholder('Enter Wi-Fi passcode')
  // Stops as soon as the form is shown, without filling it in, so that the test can see which
  // password the app offers.
  async function begin() {
    await choose(page, 'Wi-Fi IR transmitter YK01')
    await next(page, 'Yaokan_Infrared_AddGuide')
    await form.getByRole('textbox', { name: 'Wi-Fi name' }).waitFor()
  }

  await begin()
  await form.getByRole('button', { name: 'Choose Wi-Fi' }).click()
  await page.getByRole('dialog').getByText('Linden', { exact: true }).click()
  const command = { operation: 'yaokan_setWifiWithSsid' }
  // The fault is limited to two commands, because the next attempt has to reach the success page.
  await inspect('POST', 'fault', { gwId: home.gwId, command, outcome: 'fail', times: 2 })
  await field.fill('mistyped')
  await next(page, 'Yaokan_Infrared_InputWifi')
  await next(page, 'Yaokan_Infrared_AddFail', 'Cancel')

  await begin()
  // The form can appear before its password is filled in, so the value is polled. It must be the
  // one from the failed attempt, which is why that differs from `PASSWORD`.
  await eventually(() => field.inputValue(), 'mistyped')
  await field.fill(PASSWORD)
  await next(page, 'Yaokan_Infrared_InputWifi')
  await next(page, 'Device_Add_Success', 'Return')

  await begin()
  // The password of the successful attempt has replaced the mistyped one.
  await eventually(() => field.inputValue(), PASSWORD)
})

test('a blaster of the house is found again in its new Wi-Fi, though it is online before it is bound', async () => {
  const blaster = { svcId: '44', name: 'Blaster', ep: 100, devType: 'YK01', state: '0' }
  const home = await createHome({ devices: [blaster] })
  const { gwId, account } = home
  const { devId } = home.services.find(({ svcId }) => svcId === '44')!
  // The prepared answer to the Wi-Fi command carries the ID of the blaster that the house already
  // has, in lower case. It ties the device being added to the existing one.
  const data = { info: { macAddress: devId.toLowerCase(), did: 'D1' } }
  const command = { operation: 'yaokan_setWifiWithSsid' }
  await inspect('POST', 'fault', { gwId, command, outcome: 'answer', data })
  // The cloud accepts the binding, but leaves the device as it is.
  const path = '/iot/v7/user/house/device/bind'
  await inspect('POST', 'fault', { account, path, outcome: 'refuse', code: 0 })

  const { page } = await signedIn(home)
  await choose(page, 'Wi-Fi IR transmitter YK01')
  await next(page, 'Yaokan_Infrared_AddGuide')
  await nameNetwork(page, 'Yaokan_Infrared_InputWifi')
  // The blaster may come online only after the app has left the network form, so that the event
  // arrives while the adding is under way.
  await page.getByTestId('Yaokan_Infrared_ConfigWifi').waitFor()
  await inspect('POST', 'online', { devId, online: true })
  // The success page must show the name that the blaster already had in the house.
  await page.getByTestId('Device_Add_Success').getByText('Blaster').first().waitFor()
})

test('a device that joins during a ring is shown once the ring is declined', async () => {
  const home = await createHome({ devices: [{ svcId: '88', name: 'Gate', room: 'Garden' }] })
  const { page } = await signedIn(home)
  await choose(page, 'Wi-Fi IR transmitter YK01')
  await next(page, 'Yaokan_Infrared_AddGuide')
  await nameNetwork(page, 'Yaokan_Infrared_InputWifi')
  const { devId } = home.services.find(({ svcId }) => svcId === '88')!
  await inspect('POST', 'message', { devId, ep: 1, code: '010131' })
  await page.getByText('Gate is calling').waitFor()
  const requests = () => inspect('GET', `journal?account=${home.account}&kind=request`)
  // Waits until the phone has asked the cloud to bind the new device while the ring is still on
  // the screen. Declining earlier would end the ring before the device joins, and the test would
  // miss its case.
  await eventually(async () => JSON.stringify(await requests()).includes('device/bind'), true)
  // Gives the app time to handle the reply to that request below the ring.
  await page.waitForTimeout(1000)

  await page.getByRole('button', { name: 'Decline' }).click()
  await page.getByTestId('Device_Add_Success').getByRole('button', { name: 'Return' }).waitFor()
})

test.each([
  [
    'by a hotspot, a cable, from another house',
    ['Outdoor PTZ camera', 'Outdoor camera', 'AI camera'],
  ],
  ['by codes, and over a lost link', ['Camera XM01', 'Door bell']],
  ['while another one joins', ['Wi-Fi IR transmitter', 'Wi-Fi IR transmitter YK01']],
  ['by its own ways', ['Music HSB8', 'Air conditioner AC', 'Video intercom']],
])('new devices come into the house %s', async (_, names) => {
  // Each device gets a home and a phone of its own, so the journeys can run at the same time
  // without meeting each other's devices or faults.
  const phones = await Promise.all(names.map(async (name) => add(name, await createHome())))
  const lines = phones.flatMap(({ lines }) => lines).join()
  expect(lines).not.toMatch(/Linden2025|L2A7F3C9/)
})
