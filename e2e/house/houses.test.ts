import { createHome, inspect, otherPhone, signedIn, withApp, type TestHome } from '../support/app'

withApp()

const phoneOf = ({ account, password, gwId }: TestHome) => otherPhone(account, password, gwId)

test('invitations and lost houses show while the houses are on the screen', async () => {
  const [guest, sea, hills] = await Promise.all(
    ['Flat', 'Seaside', 'Hills'].map((name) => createHome({ name })),
  )
  const { page } = await signedIn(guest!)
  for (const host of [sea!, hills!]) {
    const phone = await phoneOf(host)
    const { houseId } = host
    await phone.post('/iot/v7/user/house/invite', { houseId, phone: guest!.account, nickname: 'A' })
    phone.hangUp()
  }
  const notice = page.getByRole('dialog')
  await notice.getByText('“Hills”').first().waitFor()
  await notice.getByRole('button', { name: 'View' }).click()
  await notice.waitFor({ state: 'detached' })

  const houses = page.getByTestId('Mine_HouseList')
  await houses.getByRole('button', { name: 'View' }).first().click()
  const invitations = page.getByTestId('Mine_HouseInviteList')
  // Both are on their way before either is answered.
  const refusals = await invitations.getByRole('button', { name: 'Deny' }).elementHandles()
  await page.evaluate((buttons) => buttons.forEach((one) => (one as HTMLElement).click()), refusals)
  await invitations.getByText('No results found').waitFor()
  await page.goBack()
  await houses.getByText('Invite to join').waitFor({ state: 'detached' })

  const { gwId } = guest!
  await inspect('POST', 'members', { gwId, account: sea!.account, administrator: true })
  await houses.getByRole('button', { name: 'View' }).click()
  const sheet = page.getByText('Factory reset')
  await sheet.waitFor()
  const phone = await phoneOf({ ...sea!, gwId })
  await phone.house(gwId, '6', '')
  phone.hangUp()
  await sheet.waitFor({ state: 'detached' })
  await houses.getByText('Place not exists').waitFor()
})
