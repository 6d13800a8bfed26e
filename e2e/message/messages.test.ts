/*
 * Sends alarms to simulated homes and checks how the message center and the history of a device
 * show, count, read and delete them. Alarms enter through `inspect`, either before sign-in, so
 * that they have to be loaded, or afterwards, so that they reach a running app. `openCenter` is
 * the usual way in, and a row of the center leads on to the history or pictures of its device.
 * Several tests also cut or slow the connection, or reopen the center to see what was really
 * stored.
 */
import {
  createHome,
  eventually,
  inspect,
  longPress,
  SHORT_TIMEOUT,
  signedIn,
  statePersisted,
  withApp,
  type Phone,
} from '../support/app'

withApp()

/**
 * The button is called differently depending on whether there are messages, hence the three
 * alternatives. The returned locator is looked up anew at each use, so it still works after the
 * center has been closed and opened again.
 */
async function openCenter({ page }: Phone) {
  await page
    .getByRole('button', { name: /No new messages|detected|Message center/ })
    .first()
    .click()
  const center = page.getByTestId('MessageView')
  await center.waitFor()
  return center
}

test('an alarm shows on every phone, and is read on all once one has read it', async () => {
  const home = await createHome({
    member: true,
    devices: [{ svcId: '16', name: 'Smoke alarm', room: 'Kitchen' }],
  })
  // Both phones are signed in before the alarm is sent, so both have to learn of it while running.
  const [mine, other] = await Promise.all([signedIn(home), signedIn(home.member!)])
  const center = await openCenter(mine)
  const { devId } = home.services.find(({ svcId }) => svcId === '16')!
  await inspect('POST', 'message', { devId, code: '010061' })

  // The number in brackets counts the unread alarms of the device. It is 1 here, and must be gone
  // on the other phone once this one has opened the history.
  const row = center.getByRole('button', { name: /Smoke alarm.*\[1\] detected smoke/ })
  await row.waitFor({ timeout: SHORT_TIMEOUT })
  await row.click()
  await mine.page.getByTestId('MessageDevDetail').getByText('detected smoke').waitFor()

  const others = await openCenter(other)
  // Waiting for the alarm first gives the count below a meaning: a list that has not loaded yet
  // contains no "[1]" either.
  await others.getByText(/detected smoke/).waitFor()
  await eventually(() => others.getByText(/\[1\]/).count(), 0)
})

test('an alarm of a camera in the list of all messages opens its pictures', async () => {
  const home = await createHome({ devices: [{ svcId: '45', name: 'Yard', room: 'Garden' }] })
  const { devId } = home.services.find(({ svcId }) => svcId === '45')!
  await inspect('POST', 'message', { devId, code: '010031' })
  const phone = await signedIn(home)
  await statePersisted(phone)
  const center = await openCenter(phone)
  await center.getByRole('button', { name: /Yard.*detected motion/ }).click()
  // A camera leads to a different screen than the smoke alarm above, which opens
  // `MessageDevDetail`.
  await phone.page.getByTestId('LCMessageDetail').getByText('Motion detected').waitFor()
})

test('tapping the banner of an alarm switches an open history to its device', async () => {
  const home = await createHome({
    devices: [
      { svcId: '16', name: 'Smoke alarm', room: 'Kitchen' },
      { svcId: '9', name: 'Leak sensor', room: 'Kitchen' },
    ],
  })
  const phone = await signedIn(home)
  const { page } = phone
  const idOf = (type: string) => home.services.find(({ svcId }) => svcId === type)!.devId
  await inspect('POST', 'message', { devId: idOf('16'), code: '010061' })
  await inspect('POST', 'message', { devId: idOf('9'), code: '010041' })
  const center = await openCenter(phone)
  await center.getByRole('button', { name: /Smoke alarm.*detected smoke/ }).click()
  const history = page.getByTestId('MessageDevDetail')
  await history.getByText('detected smoke').waitFor()
  // Leaves the open history on a tab without messages. The banner then has to change both the
  // device and what is listed, or the leak alarm would stay hidden.
  await history.getByText('Remind', { exact: true }).click()
  await history.getByText('No messages').waitFor()

  // Only the banner is triggered by this event. The alarm itself was already sent above with the
  // same device and code, so the history has something to load.
  const msglist = { messageType: 1, messageCode: '010041', deviceId: idOf('9'), epNum: 1 }
  const payload = { msglist: { ...msglist, name: 'Leak sensor' } }
  await inspect('POST', 'event', { gwId: home.gwId, event: 'gw_msgApnsCallback', payload })
  await page.getByRole('alert').getByRole('button').click()
  await history.getByText('detected water leakage').waitFor()

  await page.getByRole('button', { name: 'Clear' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click()
  // Clearing applies to the device that the history now shows. The alarm of the smoke sensor, with
  // which the history was opened, has to remain in the center.
  await center.getByText(/detected smoke/).waitFor()
})

test('an open history shows the newest message, also on a phone whose clock is slow', async () => {
  const home = await createHome({
    devices: [{ svcId: '16', name: 'Smoke alarm', room: 'Kitchen' }],
  })
  const { devId } = home.services.find(({ svcId }) => svcId === '16')!
  const sendAlarm = () => inspect('POST', 'message', { devId, code: '010061' })
  await sendAlarm()
  const phone = await signedIn(home)
  const center = await openCenter(phone)
  await center.getByRole('button', { name: /Smoke alarm.*detected smoke/ }).click()
  const alarms = phone.page.getByTestId('MessageDevDetail').getByText('detected smoke')
  await alarms.waitFor()

  // The original function is kept aside first, since the replacement would otherwise call itself
  // without end. From here on the page's clock is 5 seconds behind: an alarm stamped 12:00:10
  // arrives when the phone believes it is 12:00:05, so a history that asks only for messages up to
  // its own time would miss it.
  await phone.page.evaluate(() => {
    const { now } = Date
    Date.now = () => now() - 5000
  })
  await sendAlarm()
  // Two entries are expected: the alarm from before sign-in and the new one. The history stays
  // open in between, so it has to update by itself.
  await eventually(() => alarms.count(), 2, SHORT_TIMEOUT)
})

test('pages opened without a network load by themselves after reconnecting', async () => {
  const home = await createHome({ devices: [{ svcId: '16', name: 'Smoke alarm' }] })
  const { devId } = home.services.find(({ svcId }) => svcId === '16')!
  const phone = await signedIn(home)
  const { page, context } = phone
  // Going offline comes first, so that the app can't reconnect right after its link is cut.
  // Cutting the link is needed as well, because a connection that is already open may outlive the
  // switch to offline.
  const dropLink = async () => {
    await context.setOffline(true)
    await inspect('DELETE', `links?gwId=${home.gwId}`)
  }
  await dropLink()
  const center = await openCenter(phone)
  await center.getByText('not connected to the network').waitFor()
  // The alarm is sent by the test and not by the page, so it gets through while the phone is
  // offline. Nothing is tapped after reconnecting, which leaves the loading to the page.
  await inspect('POST', 'message', { devId, code: '010061' })
  await context.setOffline(false)
  await center.getByText(/detected smoke/).waitFor()

  await page.goBack()
  await dropLink()
  await page.getByTestId('tab_mine').click()
  // The account has to be readable while still offline. Only the text checked after reconnecting
  // may depend on the network.
  await page.getByTestId('Mine').getByText(`Account: ${home.account}`).waitFor()
  await context.setOffline(false)
  await page.getByTestId('Mine').getByText('Olivia').waitFor()
})

test('300 alarms of one sensor do not hide another alarm, and are deleted together', async () => {
  const home = await createHome({
    devices: [
      { svcId: '16', name: 'Smoke alarm', room: 'Kitchen' },
      { svcId: '9', name: 'Leak sensor', room: 'Hall' },
    ],
  })
  const idOf = (type: string) => home.services.find(({ svcId }) => svcId === type)!.devId
  const phone = await signedIn(home)
  const center = await openCenter(phone)
  // The smoke alarm is sent first, which makes it older than all 300 others. A center that loaded
  // only the latest messages would not find it.
  await inspect('POST', 'message', { devId: idOf('16'), code: '010061' })
  for (let count = 0; count < 300; count++)
    await inspect('POST', 'message', { devId: idOf('9'), code: '010041' })
  const account = { account: home.account }
  await inspect('POST', 'slow', { ...account, from: 300, to: 900 })

  // The center is closed and opened again, so it has to load the whole list over the connection
  // that is now slow.
  await phone.page.goBack()
  await openCenter(phone)
  const smoke = center.getByText(/\[1\] detected smoke/)
  await smoke.waitFor()
  await center.getByText(/\[300\] detected water/).waitFor()

  await longPress(center.getByText(/detected water/))
  await center.getByRole('button', { name: 'Delete Leak sensor' }).click()
  await phone.page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click()
  await center.getByText('No more').waitFor()
  // The delay is no longer needed. Opening the center once more shows whether the messages were
  // deleted in the cloud, and not only removed from the screen.
  await inspect('DELETE', `slow?account=${home.account}`)
  await phone.page.goBack()
  await openCenter(phone)
  await smoke.waitFor()
  await center.getByText('No more').waitFor()
  // `count` doesn't wait, so the end of the list has to be visible first. Otherwise zero could
  // just mean that the rows are not there yet.
  expect(await center.getByText(/detected water/).count()).toBe(0)
})

test('both ends of the quiet hours are kept when they are set in one go', async () => {
  const home = await createHome()
  const phone = await signedIn(home)
  const { page } = phone
  await openCenter(phone)
  await page.getByRole('button', { name: 'Setting' }).click()
  const settings = page.getByTestId('MessageSet')
  await settings.getByRole('switch', { name: 'Do not disturb' }).click()
  await settings.getByText('23:00').waitFor()

  // Answers now take so long that the end time can be changed while the new start time is still
  // being saved.
  await inspect('POST', 'slow', { account: home.account, from: 800, to: 900 })
  for (const end of ['Start time', 'End time']) {
    await settings.getByRole('button', { name: end }).click()
    const sheet = page.getByRole('dialog', { name: end })
    // One press sets the hour back by one: 23:00 becomes 22:00, and 07:00 becomes 06:00.
    await sheet.getByRole('spinbutton').first().press('ArrowUp')
    await sheet.getByRole('button', { name: 'Yes' }).click()
  }
  const kept = async () => {
    const path = `journal?account=${home.account}&kind=request`
    const requests = await inspect<{ name: string; values: Record<string, string> }[]>('GET', path)
    return requests
      .filter(({ name }) => name === 'POST /iot/v7/user/push/info')
      .map(({ values }) => values.notDisturbTime)
  }
  // Each request carries both ends, beginning with the one for switching the quiet hours on. The
  // last has to combine both changes; '23:00,06:00' would mean that the second change was built on
  // the old start time and undid the first.
  await eventually(kept, ['23:00,07:00', '22:00,07:00', '22:00,06:00'])
  await settings.getByText('06:00').waitFor()
})
