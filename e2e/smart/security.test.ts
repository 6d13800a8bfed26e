import { createHome, eventually, inspect, otherPhone, signedIn, withApp } from '../support/app'

withApp()

interface Entry {
  name: string
  answer: { status?: number }
}

test('a mode is saved once however fast one taps, and anew when another phone has deleted it', async () => {
  const home = await createHome({
    member: true,
    devices: ['Door', 'Window'].map((name) => ({ svcId: '7', name, values: { 2: '0' } })),
  })
  const { account, password } = home.member
  const other = await otherPhone(account, password, home.gwId)
  const { page } = await signedIn(home)
  const editor = page.getByTestId('Security_Set')
  /** Without the mode for people at home, which the gateway keeps by itself. */
  const bindings = async () => {
    const content = (await other.house(home.gwId, '61'))?.content as { id: string; type: number }[]
    return content.filter(({ type }) => type !== 3)
  }
  const made = async () => {
    const entries = await inspect<Entry[]>('GET', `journal?gwId=${home.gwId}&kind=command`)
    return entries.filter(({ name }) => name === 'gw_createTask').length
  }
  const guard = async (sensor: string) => {
    await editor.getByRole('button', { name: 'Add sensor' }).click()
    await page.getByRole('checkbox', { name: sensor }).click()
    await page.getByRole('button', { name: 'Yes' }).click()
    await editor.getByText(sensor).waitFor()
  }

  await page.getByRole('button', { name: 'Disarm' }).click()
  await page.getByText('Setting', { exact: true }).click()
  await guard('Door')
  // All in one go, before anything can cover the page.
  await editor.getByRole('tab').evaluateAll((tabs) => {
    for (const place of [1, 2, 0, 1]) (tabs[place] as unknown as { click(): void }).click()
  })
  await eventually(async () => (await bindings()).length, 1)
  expect(await made()).toBe(1)

  await editor.getByRole('tab', { name: 'Away' }).click()
  await guard('Window')
  await other.house(home.gwId, '64', (await bindings())[0]?.id)
  await page.goBack()
  await editor.waitFor({ state: 'detached' })
  expect(await made()).toBe(2)

  await page.getByRole('button', { name: 'Disarm' }).click()
  await page.getByRole('menuitem', { name: 'Away' }).click()
  for (const { devId } of home.services.slice(1)) expect(await other.reported(devId, '2')).toBe('1')
}, 60_000)

test('two people who set up the same mode at the same moment have all of their sensors guarded', async () => {
  const home = await createHome({
    member: true,
    devices: ['Door', 'Window'].map((name) => ({ svcId: '7', name, values: { 2: '0' } })),
  })
  await inspect('POST', 'members', { ...home.member, gwId: home.gwId, administrator: true })
  const phones = await Promise.all([home, home.member].map((who) => signedIn(who)))
  await Promise.all(
    phones.map(async ({ page }, place) => {
      await page.getByRole('button', { name: 'Disarm' }).click()
      await page.getByText('Setting', { exact: true }).click()
      await page.getByTestId('Security_Set').getByRole('button', { name: 'Add sensor' }).click()
      await page.getByRole('checkbox', { name: ['Door', 'Window'][place] }).click()
      await page.getByRole('button', { name: 'Yes' }).click()
    }),
  )
  await inspect('POST', 'slow', { gwId: home.gwId, from: 500, to: 700 })
  await Promise.all(
    phones.map(async ({ page }) => {
      await page.goBack()
      await page.getByTestId('Security_Set').waitFor({ state: 'detached' })
    }),
  )
  await inspect('DELETE', `slow?gwId=${home.gwId}`)
  const other = await otherPhone(home.member.account, home.member.password, home.gwId)
  const bindings = (await other.house(home.gwId, '61'))?.content as { id: string; type: number }[]
  const { id } = bindings.find(({ type }) => type === 2)!
  const task = (await other.operate('gw_queryTask', home.gwId, [id])) as never
  expect((task as { actuatorsInfo: object[] }).actuatorsInfo).toHaveLength(2)
  other.hangUp()
}, 60_000)

test('the open list of sensors follows the home, also while it is narrowed', async () => {
  const sensor = (name: string) => ({ svcId: '7', name, values: { 2: '0' } })
  const home = await createHome({ devices: ['Front door', 'Window'].map(sensor) })
  const { page } = await signedIn(home)
  await page.getByRole('button', { name: 'Disarm' }).click()
  await page.getByText('Setting', { exact: true }).click()
  await page.getByRole('button', { name: 'Add sensor' }).click()
  const picker = page.getByTestId('Security_DeviceChoose')
  await picker.getByPlaceholder('Search device').fill('door')
  await picker.getByRole('checkbox', { name: 'Front door' }).click()

  for (const name of ['Skylight', 'Back door'])
    await inspect('POST', 'join', { gwId: home.gwId, device: sensor(name) })
  await picker.getByRole('checkbox', { name: 'Back door' }).waitFor()
  expect(await picker.getByRole('checkbox').count()).toBe(2)

  const { devId } = home.services.find(({ name }) => name === 'Front door')!
  await inspect('POST', 'event', {
    gwId: home.gwId,
    event: 'dev_deleteCallback',
    payload: { devId },
  })
  await picker.getByRole('checkbox', { name: 'Front door' }).waitFor({ state: 'detached' })
  await page.getByRole('button', { name: 'Yes', disabled: true }).waitFor()
})
