import { categories, planOf } from '../../simulator/cloud/models'
import { createHome, eventually, inspect, otherClient, signedIn, withApp } from '../support/app'
import { differences } from '../support/compareState'

withApp()

/** Fields that the app doesn't load when a device joins, but later: with a full sync, or on a page. */
const askedLater = /\.(canBeFound|protocol|maker|brand|firmware|newestFirmware|share): /
/**
 * Matches differences in which the gateway has an empty initial value and the phone has none: the
 * phone may not have loaded the value yet.
 */
const isNothing = /: undefined \| ""$/

test('a device of any type that joins while the app is open has complete data at once', async () => {
  const home = await createHome({ member: true, devices: [{ svcId: '1', room: 'Den' }] })
  const phone = await signedIn(home)
  for (const model of categories.flatMap(({ models }) => models))
    await inspect('POST', 'join', { gwId: home.gwId, device: planOf(model, 'en') })
  const { account, password } = home.member
  const other = await otherClient(account, password, home.gwId)
  const missing = async () =>
    (await differences(phone, other, home.gwId)).filter(
      (line) => !askedLater.test(line) && !isNothing.test(line),
    )
  await eventually(missing, [])

  await phone.page.getByRole('tab', { name: 'Device' }).click()
  await phone.page.getByRole('button', { name: 'Color lamp', exact: true }).click()
  await phone.page.getByRole('button', { name: 'Colorful' }).waitFor()
})
