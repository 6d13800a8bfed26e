/*
 * Takes a camera's history from the list of recordings to the film, once for each entry of
 * `makes`. A day without recordings comes first, then yesterday's are counted in two tabs, and the
 * latest one is paused, captured and closed before others are opened under faults. Where the two
 * types differ, the code branches on `svcId`. A fault has to be set before the tap that runs into
 * it.
 */
import { createHome, eventually, inspect, longPress, signedIn, withApp } from '../support/app'
import { chooseDate, startOfDay } from '../support/calendar'
import { lock } from '../support/sleep'

withApp()

const makes = [
  {
    svcId: '45',
    devType: 'KX64',
    values: { 19: '1' },
    list: 'LC_HistoryRecord',
    player: 'LC_HistoryPlay',
  },
  { svcId: '84', devType: 'XM01', list: 'XMai_History_Record', player: 'XMai_History_Play' },
]

test.each(makes)('recordings of a camera of type $svcId', async ({ list, player, ...device }) => {
  const [yesterday, dayBefore] = [startOfDay(1), startOfDay(2)]
  const home = await createHome({ devices: [{ ...device, name: 'Camera', room: 'Garden' }] })
  const { page } = await signedIn(home)
  await longPress(page.getByRole('button', { name: /camera/i }).last())
  await page.getByRole('button', { name: 'Playback, View' }).click()

  const days = page.getByTestId(list)
  const recordings = days.getByRole('button', { name: /^\d\d:\d\d:\d\d/ })
  /**
   * Returns a function that counts the recordings. The list is virtual, so each call adds the
   * rendered rows to the count and scrolls on.
   */
  const countOn = () => {
    // Rows that are still rendered after a scroll are read again, so labels go into a set and
    // count once. Each call of `countOn` starts with an empty set, which keeps the rows of one tab
    // out of the count for the next.
    const seen = new Set<string | null>()
    return async () => {
      const names = await recordings.evaluateAll((all) =>
        all.map((one) => one.getAttribute('aria-label')),
      )
      for (const name of names) seen.add(name)
      // The wheel acts on what lies under the pointer, so that must be over the list. Without
      // rows, hovering would wait for one to appear.
      if (names.length) await recordings.last().hover()
      await page.mouse.wheel(0, 300)
      return seen.size
    }
  }
  // Cameras may report an error instead of an empty list.
  const command = { operation: 'xmai_getRecordWithDeviceId' }
  if (device.svcId === '84')
    await inspect('POST', 'fault', { gwId: home.gwId, command, outcome: 'refuse', code: 3 })
  await chooseDate(page, dayBefore)
  await days.getByText('No recordings').waitFor()
  await chooseDate(page, yesterday)
  await eventually(countOn(), 200)
  await days.getByRole('tab', { name: 'Alarms' }).click()
  await eventually(countOn(), 67)
  await days.getByRole('tab', { name: 'All' }).click()

  // Play the latest recording, which continues past midnight.
  const film = page.getByTestId(player)
  const clock = film.locator('svg text').first()
  const button = (name: string) => film.getByRole('button', { name, exact: true })
  await recordings.first().click()
  await film.getByText('00:00:30').waitFor()
  await button('Pause').waitFor()
  await lock(page)
  await lock(page, false)
  await button('Play').waitFor()
  await page.waitForTimeout(500)
  // The clock must be at rest by now, because the same text is expected again after the capture.
  const rested = await clock.innerHTML()
  expect(rested).toContain(' 23:59:0')
  // Listen before the click, or a quick download could be missed.
  const shot = page.waitForEvent('download')
  await button('Capture').click()
  await shot
  await page.getByText('Check in phone album').waitFor()
  expect(await clock.innerHTML()).toBe(rested)

  if (device.svcId === '45') {
    // The film ends at 00:00:30 on the next day; Play then starts it over at 23:59.
    await film.getByRole('slider').press('End')
    await eventually(async () => (await clock.innerHTML()).slice(-8), '00:00:30')
    await button('Play').click()
    await eventually(async () => / 23:59:0/.test(await clock.innerHTML()), true)
    const copy = page.waitForEvent('download')
    await page.getByRole('button', { name: 'Download' }).click()
    await film.getByText(/Saving/).waitFor()
    await copy
  }
  await page.goBack()

  const order = (data: object, times: number) =>
    inspect('POST', 'fault', {
      gwId: home.gwId,
      command: { operation: 'player_film' },
      outcome: 'answer',
      data,
      times,
    })
  await order({ code: device.svcId === '45' ? -1 : 0 }, 1)
  await recordings.nth(1).click()
  await button('Pause').waitFor()
  await page.goBack()
  const unknownCode = 6
  // 1000 such answers outlast repeated attempts, so the film has to end in the message.
  await order({ code: device.svcId === '45' ? 1 : unknownCode }, 1000)
  await recordings.nth(2).click()
  await button('Connection failed, tap to retry').waitFor()
})
