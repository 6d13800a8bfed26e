/*
 * Tests the alarm lists of a camera and of a doorbell against events planted in the home
 * beforehand. `at` creates a home with one device and returns helpers bound to it: `keep` plants
 * events, and `open` goes from the tile through the device sheet to a list. Events must be planted
 * before the list is opened, and a fault before the request that it should hit. The expected
 * counts follow from the planted events.
 */
import { createHome, eventually, inspect, longPress, signedIn, withApp } from '../support/app'
import { chooseDate, startOfDay } from '../support/calendar'

withApp()

async function at(device: object) {
  const home = await createHome({ devices: [{ name: 'Camera', room: 'Garden', ...device }] })
  const { page } = await signedIn(home)
  // The device's id is taken from the second service of the home, so this helper relies on the
  // order in which `createHome` lists services.
  const { devId } = home.services[1]!
  return {
    home,
    page,
    devId,
    keep: (kept: object) => inspect('POST', 'cameraEvents', { devId, ...kept }),
    async open(button: string, list: string) {
      await longPress(page.getByRole('button', { name: /^Camera/ }))
      await page.getByTestId('DevCtlModal').getByRole('button', { name: button }).click()
      await page.getByTestId(list).waitFor()
      return page.getByTestId(list)
    },
  }
}

test('alarms of a camera are listed page by page, day by day, and their pictures saved', async () => {
  const { home, page, devId, keep, open } = await at({ svcId: '45' })
  const [now, before, emptyDay] = [new Date(), startOfDay(3), startOfDay(4)]
  // 24 alarms of today and one from three days ago make 25. The list first loads 20, and scrolling
  // to the last of them brings the remaining five.
  await keep({ time: now.getTime(), count: 24, every: 1000 })
  await keep({ time: before.getTime(), isLost: true })
  const list = await open('Alarms, View', 'LCMessageDetail')
  const alarms = list.getByText('Motion detected')
  await eventually(() => alarms.count(), 20)
  await alarms.last().scrollIntoViewIfNeeded()
  await eventually(() => alarms.count(), 25)
  await list.getByText('No more').waitFor()

  const path = `/iot/v7/record/${home.uid}/devices/${devId}`
  // The fault is set before the date changes, so the request for that day fails and the list
  // offers a retry. The retry then finds the single alarm of that day.
  await inspect('POST', 'fault', { path, outcome: 'refuse', code: 1 })
  await chooseDate(page, before)
  await list.getByRole('button', { name: 'Retry' }).click()
  await eventually(() => alarms.count(), 1)
  // Code 0: a success without data.
  await inspect('POST', 'fault', { path, outcome: 'refuse', code: 0 })
  await chooseDate(page, emptyDay)
  await list.getByText('No messages').waitFor()

  await chooseDate(page, now)
  await list.getByRole('button', { name: 'Motion detected' }).first().click()
  await page.getByRole('img', { name: 'Camera 1/1' }).waitFor()
  // Waiting for the download starts before the click, because an event fired earlier than the wait
  // would be missed.
  const saved = page.waitForEvent('download')
  await page.getByRole('button', { name: 'Download' }).click()
  expect((await saved).suggestedFilename()).toMatch(/^\d+\.png$/)
  await page.getByText('Photo saved in album').waitFor()
})

test('a doorbell shows all pictures of an alarm, plays its clips, and its alarms can be deleted', async () => {
  const { home, page, keep, open } = await at({ svcId: '55', values: { 4: '52', 5: '' } })
  const now = Date.now()
  // The times decrease, so the cells keep this order, newest first: 0 has three pictures, 1 and 2
  // have clips, and 3 has lost its media. The fifth event is a ring and belongs to the other tab,
  // which is why four cells are expected.
  await keep({ time: now - 1000, type: 4, pictures: 3 })
  await keep({ time: now - 2000, type: 5 })
  await keep({ time: now - 3000, type: 9 })
  await keep({ time: now - 4000, type: 5, isLost: true })
  await keep({ time: now - 5000, isRing: true, type: 3 })
  const command = { operation: 'equesGetAlarmMessageList' }
  // The first request for the list gets no answer at all, so the list has to give up waiting and
  // offer a retry.
  await inspect('POST', 'fault', { gwId: home.gwId, command, outcome: 'silent' })
  const list = await open('Alerts, View', 'Eques_Message_Detail')
  await list.getByRole('button', { name: 'Retry' }).click()
  const cells = list.getByRole('button', { name: 'Someone is lingering' })
  await eventually(() => cells.count(), 4)

  await cells.first().click()
  const pictures = page.getByRole('img', { name: /^Camera \d\/3$/ })
  // The sources are read in page order. Their last five characters, such as `2.png`, show that
  // three different pictures appear in the right sequence.
  const sources = () => pictures.evaluateAll((all) => all.map((one) => one.getAttribute('src')))
  await eventually(
    async () => (await sources()).map((src) => src?.slice(-5)),
    ['1.png', '2.png', '3.png'],
  )
  await page.goBack()

  for (const place of [1, 2]) {
    await cells.nth(place).click()
    const film = page.locator('video')
    const isOver = () => film.evaluate((video: HTMLVideoElement) => video.ended)
    // Jumping to the end avoids playing the whole clip. Pressing Play afterwards must start it
    // over, which clears `ended`.
    await page.getByRole('slider').press('End')
    await eventually(isOver, true)
    await page.getByRole('button', { name: 'Play' }).click()
    await eventually(isOver, false)
    await page.goBack()
  }
  await cells.nth(3).click()
  await page.getByText('Loading failed').waitFor()
  await page.goBack()

  await page.getByRole('button', { name: 'Clear records' }).click()
  await page.getByRole('button', { name: 'Yes' }).click()
  await list.getByText('No messages').waitFor()
  // Clearing the records of the first tab must leave the rings in the second one.
  await list.getByRole('tab', { name: 'Remind' }).click()
  await list.getByText('Someone is pressing doorbell').waitFor()
})
