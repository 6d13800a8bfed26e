import { createHome, eventually, inspect, signedIn, withApp, type Phone } from '../support/app'

withApp()

async function openCenter({ page }: Phone) {
  await page
    .getByRole('button', { name: /No new messages|detected/ })
    .first()
    .click()
  const center = page.getByTestId('MessageView')
  await center.waitFor()
  return center
}

test('an alarm is told on every phone, and is read on all once one has read it', async () => {
  const home = await createHome({
    member: true,
    devices: [{ svcId: '16', name: 'Smoke alarm', room: 'Kitchen' }],
  })
  const [mine, other] = await Promise.all([signedIn(home), signedIn(home.member!)])
  const center = await openCenter(mine)
  const { devId } = home.services.find(({ svcId }) => svcId === '16')!
  await inspect('POST', 'message', { devId, code: '010061' })

  const row = center.getByRole('button', { name: /Smoke alarm.*\[1\] detected smoke/ })
  await row.waitFor({ timeout: 2000 })
  await row.click()
  await mine.page.getByTestId('MessageDevDetail').getByText('detected smoke').waitFor()

  const others = await openCenter(other)
  await others.getByText(/detected smoke/).waitFor()
  await eventually(() => others.getByText(/\[1\]/).count(), 0)
})
