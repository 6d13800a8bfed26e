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

test('an alarm that is tapped turns an open history to its own device', async () => {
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
  await history.getByText('Remind', { exact: true }).click()
  await history.getByText('No messages').waitFor()

  const msglist = { messageType: 1, messageCode: '010041', deviceId: idOf('9'), epNum: 1 }
  const payload = { msglist: { ...msglist, name: 'Leak sensor' } }
  await inspect('POST', 'event', { gwId: home.gwId, event: 'gw_msgApnsCallback', payload })
  await page.getByRole('alert').getByRole('button').click()
  await history.getByText('detected water leakage').waitFor()

  await page.getByRole('button', { name: 'Clear' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click()
  await center.getByText(/detected smoke/).waitFor()
})

test('pages that are opened without a network fill by themselves once it is back', async () => {
  const home = await createHome({ devices: [{ svcId: '16', name: 'Smoke alarm' }] })
  const { devId } = home.services.find(({ svcId }) => svcId === '16')!
  const phone = await signedIn(home)
  const { page, context } = phone
  const dropLink = async () => {
    await context.setOffline(true)
    await inspect('DELETE', `links?gwId=${home.gwId}`)
  }
  await dropLink()
  const center = await openCenter(phone)
  await center.getByText('not connected to the network').waitFor()
  await inspect('POST', 'message', { devId, code: '010061' })
  await context.setOffline(false)
  await center.getByText(/detected smoke/).waitFor()

  await page.goBack()
  await dropLink()
  await page.getByTestId('tab_mine').click()
  await page.getByTestId('Mine').getByText('Account:', { exact: true }).waitFor()
  await context.setOffline(false)
  await page.getByTestId('Mine').getByText('Olivia').waitFor()
})
