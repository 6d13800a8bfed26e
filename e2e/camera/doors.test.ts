/*
 * Tests calls from doors: doorbells, intercoms and door locks that ring while something else is on
 * the screen. `ring` plants the message that makes a device call, and the tests then answer or
 * decline it and check what remains of the sheet, recording, keypad or editor underneath. `sent`
 * reveals which commands reached the gateway. Faults are planted shortly before the press they
 * should affect. The last test sets up the camera of a lock instead of answering it.
 */
import { cameraSwitches } from '../support/camera'
import { chooseDate, startOfDay } from '../support/calendar'
import {
  createHome,
  eventually,
  inspect,
  longPress,
  waitPastDoubleTap,
  SHORT_TIMEOUT,
  signedIn,
  withApp,
  type TestHome,
} from '../support/app'

withApp(...cameraSwitches)

const picture = 'svg g[transform^="translate(-"]'

/**
 * Returns the first service of that type, so a home in these tests has one device per type that is
 * looked up. A type that is absent would throw here.
 */
const deviceOf = (home: TestHome, type: string) =>
  home.services.find(({ svcId }) => svcId === type)!.devId

/**
 * The endpoint tells which part of the device calls. The camera of a door lock sits at endpoint 3,
 * so the lock tests pass 3 instead of the default.
 */
const ring = (devId: string, ep = 1) => inspect('POST', 'message', { devId, ep, code: '010131' })

/**
 * The whole journal becomes one string for `toContain`. Such a check shows that a command was sent
 * at some time, but not how often, and it depends on the order of the keys.
 */
const sent = async ({ gwId }: TestHome) =>
  JSON.stringify(await inspect('GET', `journal?gwId=${gwId}&kind=command`))

// The first item of each row completes the title, and the second one becomes the stored values of
// the doorbell.
test.each([
  ['with a battery', { 4: '66' }],
  ['without an id from its vendor yet', { 4: '52', 5: '' }],
])('a doorbell %s wakes up, shows its picture and transmits speech', async (_, values) => {
  const home = await createHome({ devices: [{ svcId: '55', room: 'Hall', values }] })
  const { page } = await signedIn(home)
  await longPress(page.getByRole('button', { name: /^Camera|^Video/ }))
  const sheet = page.getByTestId('DevCtlModal')
  await sheet.locator(picture).waitFor()
  await sheet.getByLabel('Battery, 82%').waitFor()
  const talk = (await sheet.getByRole('button', { name: 'Intercom, Hold to talk' }).boundingBox())!
  // Speech lasts only while the button is held, so a plain click won't do. The pointer goes 20
  // pixels inside the button's corner, stays down until talking has begun, and is then released,
  // which must end it.
  await page.mouse.move(talk.x + 20, talk.y + 20)
  await page.mouse.down()
  await page.getByText('In talking').waitFor()
  await page.mouse.up()
  await eventually(() => page.getByText('In talking').count(), 0)
})

test('a ring shows on top of an open sheet, and can be declined or accepted', async () => {
  const home = await createHome({
    devices: [
      { svcId: '88', name: 'Gate', room: 'Garden' },
      { svcId: '1', name: 'Lamp', room: 'Garden' },
    ],
  })
  const { page } = await signedIn(home)
  const gate = deviceOf(home, '88')
  // Holding the tile of the lights opens a sheet first, so that the ring has something to appear
  // on top of.
  await longPress(page.getByRole('button', { name: /^Lights/ }))
  await page.getByTestId('DevCtlModal').getByRole('button', { name: 'Close' }).first().waitFor()

  await ring(gate)
  await page.getByText('Gate is calling').waitFor()
  await page.getByRole('button', { name: 'Decline' }).click()
  await eventually(() => page.getByText('Gate is calling').count(), 0, SHORT_TIMEOUT)
  // Declining isn't just a matter of the screen: the intercom is sent command 1 with the value 3.
  expect(await sent(home)).toContain('"svcId":"88","cmdId":"1","cmdValue":"3"')
  // The sheet that was open before the ring must still be there after declining.
  await page.getByTestId('DevCtlModal').getByRole('button', { name: 'Close' }).first().waitFor()

  await ring(gate)
  await page.getByRole('button', { name: 'Accept' }).click()
  await page.locator(picture).waitFor()
  const openDoor = page.getByRole('button', { name: 'Open Door' })
  await openDoor.click()
  await page.getByText('The door was told to open').waitFor()
  expect(await sent(home)).toContain('"cmdId":"3","cmdValue":"1"')

  const order = { operation: 'dev_svcCmdsRequest' }
  const { gwId } = home
  // The next order to the door is refused, so the same press that succeeded above must now report
  // a failure.
  await inspect('POST', 'fault', { gwId, command: order, outcome: 'refuse', code: -10001 })
  // Separates two presses of the same button that would otherwise follow each other closely.
  await waitPastDoubleTap()
  await openDoor.click()
  await page.getByText('The door did not open').waitFor()

  await page.getByRole('button', { name: 'Full screen' }).click()
  await page.getByRole('button', { name: 'Close' }).last().waitFor()
  // Going back from the full screen must lead to the call and not out of it, so the door button is
  // there again.
  await page.goBack()
  await openDoor.waitFor()
})

test('a call accepted during a full-screen recording is usable, and the recording is back afterwards', async () => {
  const home = await createHome({
    devices: [
      { svcId: '45', name: 'Camera', room: 'Garden' },
      { svcId: '88', name: 'Gate', room: 'Hall' },
    ],
  })
  const { page } = await signedIn(home)
  await longPress(page.getByRole('button', { name: /^Camera.*Garden/ }))
  await page.getByRole('button', { name: 'Playback, View' }).click()
  // Shortly after midnight, there are no recordings of the day.
  await chooseDate(page, startOfDay(1))
  await page
    .getByRole('button', { name: /^\d\d:\d\d:\d\d/ })
    .first()
    .click()
  await page.getByRole('button', { name: 'Full screen' }).last().click()
  // The locator is evaluated at each use. It first proves that the recording fills the screen, and
  // after the call it finds the button there once more.
  const close = page.getByRole('button', { name: 'Close', exact: true }).last()
  await close.waitFor()

  await ring(deviceOf(home, '88'))
  await page.getByRole('button', { name: 'Accept' }).click()
  await page.getByRole('button', { name: 'Open Door' }).click()
  await page.getByText('The door was told to open').waitFor()
  // Going back leaves the call and uncovers the recording, still in full screen. Closing that must
  // bring back the player with its slider.
  await page.goBack()
  await close.click()
  await page.getByRole('slider').waitFor()
})

test('a door lock rings over its open keypad, is called, and opened by its passcode', async () => {
  const home = await createHome({
    devices: [
      {
        svcId: '2',
        name: 'Door',
        room: 'Hall',
        cmds: ['1', '2'],
        more: [{ svcId: '33', name: 'Door camera', ep: 3 }],
      },
    ],
  })
  const { page } = await signedIn(home)
  // The keypad is opened before the ring, because the call has to take its place.
  await page.getByRole('button', { name: /^Lock, Locked/ }).click()
  const keypad = page.getByRole('dialog', { name: 'Enter passcode to unlock' })
  await keypad.waitFor()
  await ring(deviceOf(home, '2'), 3)
  await page.getByRole('button', { name: 'Accept' }).click()
  const call = page.getByTestId('Device_CameraPlayView')
  await call.locator(picture).waitFor()
  // The keypad must vanish when the call is accepted. Otherwise the wait after pressing Unlock
  // could be met by the old keypad.
  await eventually(() => keypad.count(), 0)
  await call.getByRole('button', { name: 'Unlock' }).click()
  await keypad.waitFor()
  // The digits are typed on the keyboard without focusing a field, so the keypad that has just
  // opened must take the input itself.
  await page.keyboard.type('246810')
  await page.keyboard.press('Enter')
  await page.getByText('Unlock succeeded').waitFor()
})

test('a lock rings again while its ended call is still on the screen', async () => {
  const more = [{ svcId: '33', name: 'Door camera', ep: 3 }]
  const home = await createHome({ devices: [{ svcId: '2', name: 'Door', room: 'Hall', more }] })
  const { page } = await signedIn(home)
  await page.getByRole('button', { name: /lock/i }).waitFor()
  const path = '/iot/v7/user/lock/camera/sip'
  // The request for the call's connection data is refused, so the accepted call fails and stays on
  // the screen with an error message.
  await inspect('POST', 'fault', { account: home.account, path, outcome: 'refuse', code: 10601 })
  await ring(deviceOf(home, '2'), 3)
  await page.getByRole('button', { name: 'Accept' }).click()
  const call = page.getByTestId('Device_CameraPlayView')
  // The search is limited to the alert inside the call, so that no button of the ring is pressed
  // by mistake.
  const failure = call.getByRole('alert').getByRole('button')
  await failure.waitFor()

  await ring(deviceOf(home, '2'), 3)
  await page.getByRole('button', { name: 'Decline' }).click()
  // Declining the second ring must not reconnect the first call, which has failed. Only the button
  // in the error message does.
  await failure.click()
  // A picture now proves that the fault is over and that the button reconnects the call.
  await call.locator(picture).waitFor()
})

test('a ring is answered on one phone, ends on the other, and closes no editor', async () => {
  const home = await createHome({
    member: true,
    devices: [
      { svcId: '88', name: 'Gate', room: 'Garden' },
      { svcId: '55', name: 'Bell', room: 'Hall' },
    ],
  })
  // Two accounts of one home are signed in on separate pages, so that an answer on one can be
  // observed on the other.
  const [{ page }, { page: other }] = [await signedIn(home), await signedIn(home.member)]
  await page.getByRole('tab', { name: 'Auto' }).click()
  await page.getByRole('button', { name: 'Create task' }).click()
  await page.getByRole('menuitem', { name: 'Timer' }).click()
  // The task is named but not saved. This text exists only in the open editor and would be lost if
  // a call closed it.
  await page.getByPlaceholder('Task name').fill('Evening')

  await ring(deviceOf(home, '88'))
  // The other phone must show the ring before it is answered here. Otherwise the later count of
  // zero could hold simply because the ring had not arrived yet.
  await other.getByText('Gate is calling').waitFor()
  await page.getByRole('button', { name: 'Accept' }).click()
  await page.locator(picture).waitFor()
  await eventually(() => other.getByText('Gate is calling').count(), 0, SHORT_TIMEOUT)

  // Another door rings during the call. Declining the ring doesn't end the call.
  await ring(deviceOf(home, '55'))
  await page.getByText('Bell is calling').waitFor()
  await page.getByRole('button', { name: 'Decline' }).click()
  // The picture of the first call must still be there after the second ring has been declined.
  await page.locator(picture).waitFor()
  await page.getByTestId('DevCtlModal').getByRole('button', { name: 'Return' }).click()
  await eventually(() => page.getByTestId('DevCtlModal').count(), 0)
  expect(await page.getByText('Gate is calling').count()).toBe(0)
  // The name typed before the calls shows that the editor kept its content and was not merely
  // opened anew.
  expect(await page.getByPlaceholder('Task name').inputValue()).toBe('Evening')
  await page.getByRole('button', { name: 'Save' }).waitFor()
})

test('the camera of a door lock joins the Wi-Fi, and its linger detection can be set', async () => {
  const camera = { svcId: '33', name: 'Door camera', ep: 3, values: { 2: '0', 9: '0' } }
  const home = await createHome({
    devices: [{ svcId: '2', name: 'Door', room: 'Hall', devType: 'Bc', more: [camera] }],
  })
  const { page } = await signedIn(home)
  // Starts from the Device tab, so it works both after signing in and after the Wi-Fi setup has
  // returned from its last page.
  const openCamera = async () => {
    await page.getByRole('tab', { name: 'Device' }).click()
    await page.getByTestId('Device_Main').getByRole('button', { name: /^Door/ }).click()
    await page.getByText('Door camera', { exact: true }).click()
  }
  const tryPassword = async (password: string) => {
    await page.getByPlaceholder('Enter Wi-Fi passcode').fill(password)
    await page.getByRole('button', { name: 'Next' }).click()
  }
  await openCamera()
  await page.getByRole('button', { name: 'Set Wi-Fi' }).click()
  await page.getByRole('textbox', { name: 'Wi-Fi name' }).fill('Linden')
  // A wrong passcode comes first. The retry must lead back to the passcode field, where the right
  // one completes the setup.
  await tryPassword('not this one')
  await page.getByRole('button', { name: 'Retry' }).click()
  await tryPassword('Linden2025')
  await page.getByTestId('Device_Add_Success').getByRole('button', { name: 'Return' }).click()

  await openCamera()
  await page.getByRole('button', { name: 'Linger detection' }).click()
  await page.getByRole('button', { name: 'Linger time, 10s' }).click()
  await page.getByRole('radio', { name: '15s' }).click()
  // The button carries the current value in its name, so the new label shows that 15s was taken
  // over from the choice.
  await page.getByRole('button', { name: 'Linger time, 15s' }).waitFor()
  await page.getByTestId('Device_CameraDetectionView').getByRole('switch').click()
  // With detection switched off, the linger time must no longer be offered.
  await eventually(() => page.getByRole('button', { name: /^Linger time/ }).count(), 0)
})
