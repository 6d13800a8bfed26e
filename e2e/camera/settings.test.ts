/*
 * Changes a camera's settings in the app and compares the pages with what the simulated home
 * received or reported. Each test gets its own home from `openSettings`, which ends on the
 * camera's settings page. Refusals are set up just before the tap they are meant for, and the same
 * step is then repeated to show that the page still works. `lastCommand` reads back what was
 * really sent.
 */
import { type Page } from 'playwright-core'

import {
  createHome,
  eventually,
  inspect,
  longPress,
  waitPastDoubleTap,
  signedIn,
  withApp,
  type TestHome,
} from '../support/app'
import { cameraSwitches } from '../support/camera'

withApp(...cameraSwitches)

async function openSettings(devType: string) {
  const home = await createHome({ devices: [{ svcId: '45', devType, name: 'Yard', room: 'Yard' }] })
  const { page } = await signedIn(home)
  await longPress(page.getByRole('button', { name: /^Camera/ }))
  await page.getByRole('button', { name: 'Device setting' }).click()
  // The camera is the only device asked for, yet it is the second service of the home.
  return { home, page, devId: home.services[1]!.devId }
}

/**
 * The label must end after the name or go on with a comma and the value. "Time zone" therefore
 * finds "Time zone, Berlin" but not "Time zone region". The name becomes part of a pattern, so
 * characters such as brackets would need escaping.
 */
const button = (page: Page, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name}(,|$)`) })

/**
 * Must run before the tap that sends the command. The tests expect their second attempt to
 * succeed, so they rely on the refusal being over by then.
 */
const refuse = ({ gwId }: TestHome, cmdId: string) =>
  inspect('POST', 'fault', {
    gwId,
    command: { svcId: '45', cmdId },
    outcome: 'refuse',
    code: -10001,
  })

interface Sent {
  values: { items?: { cmdId?: string; cmdValue?: unknown }[] }
}

/**
 * Returns the id and value of the newest command, or two undefined entries if none was sent. Items
 * without a `cmdId` are skipped.
 */
async function lastCommand({ gwId }: TestHome) {
  const journal = await inspect<Sent[]>('GET', `journal?gwId=${gwId}&kind=command`)
  const sent = journal.flatMap(({ values }) => values.items ?? []).filter(({ cmdId }) => cmdId)
  return [sent.at(-1)?.cmdId, sent.at(-1)?.cmdValue]
}

const channelId = '0'
const type = 'KX63'

test('a rejected camera setting keeps the old value; an accepted one closes its page', async () => {
  const { home, page } = await openSettings(type)
  const told = page.getByText('Request timed out')
  await button(page, 'Night vision setting').click()
  for (const [row, from, to, cmdId, value] of [
    ['Night vision mode', /^Smart/, /^Infrared/, '21', { mode: '3', channelId }],
    ['Fill light sensitivity', '3 grade', '5 grade', '22', { sensitive: '5', channelId }],
  ] as const) {
    await button(page, row).click()
    const choice = (name: string | RegExp, checked: boolean) =>
      page.getByRole('radio', { name, checked })
    await choice(from, true).waitFor()
    await refuse(home, cmdId)
    await choice(to, false).click()
    await told.waitFor()
    await choice(from, true).waitFor()
    await choice(to, false).click()
    // The unchecked option also disappears when it becomes checked, so this alone doesn't prove
    // that the page closed. The next line does.
    await choice(to, false).waitFor({ state: 'detached' })
    await page.getByTestId('LC_NightSet').waitFor()
    expect(await lastCommand(home)).toEqual([cmdId, value])
    // Otherwise the message of this round could pass for that of the next.
    await told.waitFor({ state: 'detached' })
  }
  await button(page, 'Night vision mode, Infrared night vision').waitFor()
  await button(page, 'Fill light sensitivity, 5 grade').waitFor()
})

test('motion detection settings show the reported state, whoever changes them', async () => {
  const { home, page, devId } = await openSettings(type)
  await button(page, 'Motion detection').click()
  const turn = (name: string, checked: boolean) => page.getByRole('switch', { name, checked })
  await refuse(home, '17')
  await turn('Alarm sound', false).click()
  await page.getByText('Request timed out').waitFor()
  // Without this pause, the second click could count as part of a double tap.
  await waitPastDoubleTap()
  await turn('Alarm sound', false).click()
  await turn('Alarm sound', true).waitFor()
  expect(await lastCommand(home)).toEqual(['17', { type, channelId, state: '1' }])

  await button(page, 'Protection period').click()
  await page.getByRole('checkbox', { name: 'Sunday' }).click()
  await page.getByRole('button', { name: 'Yes' }).click()
  await button(page, 'Protection period, Except Sun, 00:00-23:59').waitFor()

  // The attribute's value is itself JSON text. Sending it from the simulator changes the setting
  // without a tap in the app.
  const off = JSON.stringify({ channelId, state: '0' })
  await inspect('POST', 'attributes', { devId, ep: 1, values: { 1: off } })
  await turn('Motion detection', false).waitFor()
  // Only the main switch may remain while detection is off.
  await eventually(() => page.getByRole('switch').count(), 1)
})

test('a camera saves both dates of daylight saving time, or neither', async () => {
  const { home, page } = await openSettings('KX64')
  const path = '/iot/v7/device/dahua/camera/timezone'
  await button(page, 'Time zone, Berlin').click()
  await button(page, 'Time zone region').click()
  // A lone bracket is an invalid regular expression, so the search has to treat it as plain text.
  await page.getByPlaceholder('Search').fill('(')
  await page.getByText('Time zone not found').waitFor()
  await page.getByPlaceholder('Search').fill('Rom')
  await page.getByRole('radio', { name: 'GMT +1 Rome' }).click()
  await page.getByRole('switch', { name: 'Daylight saving time' }).click()
  for (const end of ['Start time', 'End time']) {
    await page.getByRole('button', { name: `${end}, Not set` }).click()
    await page.getByRole('button', { name: 'Yes' }).click()
    await page.getByRole('button', { name: `${end}, Not set` }).waitFor({ state: 'detached' })
  }
  const fault = { account: home.account, path, method: 'POST', outcome: 'refuse', code: 1000002 }
  await inspect('POST', 'fault', fault)
  await page.getByRole('button', { name: 'Save' }).click()
  await page.getByText('Setting failed').waitFor()
  // After the refusal the region is Berlin again instead of Rome, but the dates stay in the form.
  // The second Save therefore stores daylight saving time for Berlin.
  await page.getByRole('button', { name: 'Time zone region, Berlin' }).waitFor()
  await page.getByRole('button', { name: 'Save' }).click()

  await button(page, 'Time zone, Berlin').click()
  await page.getByRole('switch', { name: 'Daylight saving time', checked: true }).click()
  await page.getByRole('button', { name: 'Save' }).click()
  await button(page, 'Time zone, Berlin').click()
  await page.getByRole('switch', { name: 'Daylight saving time', checked: false }).waitFor()
})

test('a time zone that failed to load can still be set', async () => {
  const { home, page } = await openSettings('KX64')
  // The first load must be over before the fault is set, or that request could use it up instead
  // of the one made by the time zone page.
  await button(page, 'Time zone, Berlin').waitFor()
  const path = '/iot/v7/device/dahua/camera/timezone'
  const fault = { account: home.account, path, method: 'GET', outcome: 'refuse', code: 1000002 }
  await inspect('POST', 'fault', fault)
  await button(page, 'Time zone, Berlin').click()
  // The exact name has no value after it, because the region couldn't be loaded.
  await page.getByRole('button', { name: 'Time zone region', exact: true }).click()
  await page.getByPlaceholder('Search').fill('Rom')
  await page.getByRole('radio', { name: 'GMT +1 Rome' }).click()
  await page.getByRole('button', { name: 'Save' }).click()
  await button(page, 'Time zone, Rome').waitFor()
})
