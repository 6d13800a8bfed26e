import { createHome, inspect, signedIn, withApp } from '../support/app'

withApp()

test('a setting shows what the device reports; a refusal is told and changes nothing', async () => {
  const home = await createHome({ devices: [{ svcId: '82', name: 'Rack', room: 'Kitchen' }] })
  const { page } = await signedIn(home)
  await page.getByRole('button', { name: /^Drying rack/ }).click({ delay: 900 })
  await page.getByTestId('DevCtlModal').getByRole('button', { name: 'Device setting' }).click()
  const row = (minutes: number) =>
    page.getByTestId('DevCtlModal').getByRole('button', { name: `Air dry time, ${minutes} min` })
  async function choose(minutes: number) {
    const wheel = page.getByRole('dialog', { name: 'Air dry time' })
    await wheel.getByText(String(minutes), { exact: true }).click()
    await wheel.locator(`[aria-valuetext="${minutes}"]`).waitFor()
    await wheel.getByRole('button', { name: 'Yes' }).click()
  }

  await row(60).click()
  await choose(62)
  await row(62).waitFor()

  await inspect('POST', 'fault', {
    gwId: home.gwId,
    command: { svcId: '82', cmdId: '9' },
    outcome: 'refuse',
    code: -10001,
  })
  await row(62).click()
  await choose(60)
  await page.getByText('Request timed out').waitFor()
  await row(62).waitFor()
})
