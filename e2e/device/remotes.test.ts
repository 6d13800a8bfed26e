/*
 * Drives the app in a browser to set up infrared remotes on a blaster, and checks the outcome from
 * outside the page: through a second client, the app's saved state or the journal of commands.
 * Each test builds its own house, signs in and goes through `openBlaster` before it touches a
 * remote. Faults are posted through `inspect` just before the step they should hit, because a
 * later request could otherwise consume them. Values read from outside the page arrive with a
 * delay, so they are polled with `eventually` and not compared once.
 */
import { type Page } from 'playwright-core'

import {
  attributesReceived,
  createHome,
  eventually,
  inspect,
  longPress,
  otherClient,
  persistedState,
  signedIn,
  withApp,
  type Phone,
  type TestHome,
} from '../support/app'

withApp()

const room = 'Kitchen'
/**
 * The blaster sits at endpoint 100, while remotes are found at low endpoints such as 1 and 2.
 * `more` lists services that belong to the same device from the start, for example remotes that
 * already exist.
 */
const blaster = (devType: string, more: object[] = []) => ({
  ...{ svcId: '44', name: 'Blaster', devType, ep: 100, room },
  more,
})

async function openBlaster(page: Page) {
  // Until the blaster has reported how many remotes it can hold, the app assumes none.
  await attributesReceived({ page }, '44', ['7'])
  // The tab must be reachable, so a test that is deeper in the app goes back before it calls this
  // function again.
  await page.getByRole('tab', { name: 'Device' }).click()
  // The pattern matches every button whose name contains "Blaster". Playwright refuses to click
  // when several elements match, hence `first()`.
  await page
    .getByTestId('Device_Main')
    .getByRole('button', { name: /Blaster/ })
    .first()
    .click()
}

/**
 * Arguments of all calls of the infrared library's operation `name` that the phones of this house
 * have sent.
 */
async function asked({ gwId }: TestHome, name: string) {
  // Asking for one house keeps the commands of other tests out of the result. It has one array of
  // arguments per call, in the order of the journal, so comparing it with a list of one entry also
  // checks the number of calls.
  const path = `journal?gwId=${gwId}&kind=command`
  const entries = await inspect<{ name: string; values: unknown[] }[]>('GET', path)
  return entries.filter((entry) => entry.name === name).map(({ values }) => values)
}

test('an air conditioner is identified by its old remote, and works from panel and tile', async () => {
  const home = await createHome({ devices: [blaster('IF02')], member: true })
  const { account } = home
  const { page } = await signedIn(home)
  // With `exact`, "Save" doesn't match longer names. When several buttons have the name, the last
  // one in the document is pressed.
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click()

  await openBlaster(page)
  // The page is opened without a connection, so it has to offer "Retry". The test never presses
  // that button: once the connection is back, the brands must load without it, or "Alder" can't be
  // found below.
  await page.context().setOffline(true)
  await page.getByText('Add AC remote controller').click()
  await page.getByRole('button', { name: 'Retry' }).waitFor()
  await page.context().setOffline(false)
  await page.getByText('Search brand').click()
  // The lower-case "ald" has to find "Alder", so the search must ignore case.
  await page.getByRole('textbox').fill('ald')
  await press('Alder')

  // An answer that succeeds but contains no code libraries. It has to be in place before "Click to
  // go", which starts the matching. "Rematch" must then get a normal answer, since "Model 2" is
  // chosen from it.
  const nothing = { nextCmpKey: '', codeLibs: [] }
  const path = '/iot/v7/device/ir/match'
  await inspect('POST', 'fault', { account, path, outcome: 'answer', data: nothing })
  await page.getByRole('button', { name: 'Click to go' }).first().click()
  await page.getByText('No matching code library found').waitFor()
  await press('Rematch')
  await page.getByText(/press the air conditioning off key/i).waitFor()
  await page.getByRole('radio', { name: /Model 2/ }).click()
  await press('Save')

  const sheet = page.getByTestId('DevCtlModal')
  await sheet.getByRole('tab', { name: 'Alder Air conditioner' }).waitFor()
  await page.goBack()
  await openBlaster(page)
  await sheet.getByRole('button', { name: /^Power/ }).click()
  // A second client reads the power state from the gateway. The panel alone could show "on"
  // without the command having arrived.
  const phone = await otherClient(home.member.account, home.member.password, home.gwId)
  const { devId } = home.services.find(({ name }) => name === 'Blaster')!
  const isOn = async () => {
    // The new remote is the first one of this blaster, so it is at endpoint 1.
    const item = { endpoint: 1, svcId: '3', attrId: '1' }
    const { info } = await phone.operate('dev_readAttributesRequest', devId, [item])
    return (info as { attrValue: unknown }[])[0]!.attrValue
  }
  await eventually(isOn, '1')

  // The room now has a tile for the new remote. A tap on it switches the air conditioner off again.
  await page.goBack()
  // The pattern for the tile includes "Cool", so the tap waits until the tile shows the mode.
  await page.getByRole('tab', { name: 'Home' }).click()
  await page
    .getByTestId('HomeView')
    .getByRole('button', { name: /^Air conditioner, Cool/ })
    .click()
  await eventually(isOn, '0')
})

test('the remote of a television gets its codes, and is gone when somebody deletes it', async () => {
  const home = await createHome({ devices: [blaster('YK01')], member: true })
  const phone = await signedIn(home)
  const { page } = phone
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click()
  await openBlaster(page)
  await page.getByText('Add TV remote controller').click()
  await press('Birch')
  // The first set of codes is turned down and the next one accepted, after which "Source" must
  // disappear. In the next test the first set is accepted, and there the same button has to be
  // present.
  await press('No response')
  await press('Responsed')
  await page.getByRole('button', { name: 'Source' }).waitFor({ state: 'detached' })

  // Another user creates a remote at the same time. The codes of this phone's remote must not be
  // written to the other user's remote.
  const { devId } = home.services.find(({ name }) => name === 'Blaster')!
  const member = await otherClient(home.member.account, home.member.password, home.gwId)
  // The other user's remote takes endpoint 1 while this phone is still choosing codes, so the
  // phone's own remote ends up at endpoint 2.
  const other = { deviceId: devId, svcId: '89', svcName: 'Other', codeLib: '1' }
  await member.post('/iot/v7/device/ir/endpoint', other)
  // The refusal applies to the writing of attributes, not to the creation of the remote. The first
  // "Save" therefore creates the remote and fails at its codes, and the second has to finish the
  // job.
  const write = { operation: 'dev_writeAttributesRequest' }
  const refusal = { gwId: home.gwId, command: write, outcome: 'refuse', code: -10001 }
  await inspect('POST', 'fault', refusal)
  await press('Save')
  await page.getByText('Setting failed').waitFor()
  await press('Save')
  const codes = async () => {
    // Endpoint 1 is the other user's remote and endpoint 2 this phone's, so the codes 1023 must
    // appear in second place only.
    const items = [1, 2].map((endpoint) => ({ endpoint, svcId: '89', attrId: '2' }))
    const { info } = await member.operate('dev_readAttributesRequest', devId, items)
    return (info as { attrValue?: unknown }[]).map(({ attrValue }) => attrValue)
  }
  await eventually(codes, ['', '1023'])
  // The keys need the id of the blaster, which the first attempt didn't write.
  const blasterId = async () =>
    (await persistedState(phone))?.devStore.sevmap[`${devId}_2`]?.attrId1
  // Entries of the saved state are keyed by device id and endpoint, here `_2`. The state may not
  // have been saved yet, which the optional access above turns into another round of polling.
  await eventually(blasterId, '8c1f64e0a2b7')

  await openBlaster(page)
  const sheet = page.getByTestId('DevCtlModal')
  await sheet.getByRole('tab', { name: 'Birch TV' }).click()
  await sheet.getByRole('button', { name: 'Volume +' }).click()
  const keys = () => asked(home, 'yaokan_matchRemoteControlCmd')
  // One tap gives one call. It carries the codes 1023, endpoint 2 and the id of the blaster, so it
  // depends on everything that the second "Save" had to write.
  await eventually(keys, [[devId, '1023', 2, 'vol+', '8c1f64e0a2b7']])

  // The deletion comes from the other user, and nothing is tapped on this phone: its panel has to
  // close in response to the report.
  await member.delete('/iot/v7/device/ir/endpoint', { deviceId: devId, endpoint: '2' })
  await sheet.waitFor({ state: 'detached' })
})

test('a remote whose codes the blaster rejected is removed again', async () => {
  const home = await createHome({ devices: [blaster('YK01')] })
  const { page } = await signedIn(home)
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click()
  await openBlaster(page)
  await page.getByText('Add TV remote controller').click()
  await press('Birch')
  await press('Responsed')
  await page.getByRole('button', { name: 'Source' }).waitFor()
  const write = { operation: 'dev_writeAttributesRequest' }
  const refusal = { gwId: home.gwId, command: write, outcome: 'refuse', code: -10001 }
  await inspect('POST', 'fault', refusal)
  await press('Save')
  await page.getByText('Setting failed').waitFor()
  // Here "Save" isn't repeated. Leaving the pages has to remove the remote that was created before
  // its codes were refused.
  await page.goBack()
  await page.goBack()
  const sheet = page.getByTestId('DevCtlModal')
  // `allTextContents` doesn't wait for anything, so the list is polled until the blaster's own tab
  // is the only one left.
  await eventually(() => sheet.getByRole('tab').allTextContents(), ['Blaster'])
})

test('a key learned on one phone can be renamed on another and used by a timer', async () => {
  const home = await createHome({ devices: [blaster('IF02')], member: true })
  const phones = [await signedIn(home), await signedIn(home.member)]
  const [{ page }, other] = phones as [Phone, Phone]
  await openBlaster(page)
  await page.getByText('Add customize remote controller').click()
  await page.getByRole('button', { name: 'Kettle' }).click()
  await page.getByRole('button', { name: 'Create' }).click()
  await page.getByRole('tab', { name: 'Kettle' }).waitFor()
  await page.goBack()
  // Both phones show the remote before the button is added, so the new key and later its new name
  // must reach pages that are already open.
  for (const phone of phones) await openBlaster(phone.page)
  await page.getByRole('button', { name: 'Add button' }).click()
  await page.getByRole('textbox', { name: 'Name' }).fill('Boil')
  await page.getByRole('button', { name: 'Yes' }).click()
  for (const phone of phones)
    await phone.page.getByRole('button', { name: 'Boil', exact: true }).waitFor()
  await longPress(other.page.getByRole('button', { name: 'Boil', exact: true }))
  await other.page.getByText('Modify button name').click()
  await other.page.getByRole('textbox', { name: 'Name' }).fill('Cook')
  await other.page.getByRole('button', { name: 'Yes' }).click()
  // The first phone finds the key under its new name only after the change made on the other phone
  // has arrived.
  await page.getByRole('button', { name: 'Cook', exact: true }).click()

  await page.goBack()
  await page.getByRole('tab', { name: 'Auto' }).click()
  await page.getByRole('button', { name: 'Create task' }).click()
  await page.getByRole('menuitem', { name: 'Timer' }).click()
  await page.getByRole('button', { name: 'Add device or scene' }).click()
  await page.getByRole('menuitem', { name: 'Add device' }).click()
  await page.getByRole('checkbox', { name: 'Kettle' }).click()
  await page.getByRole('button', { name: 'Yes' }).click()
  // "Kettle" is looked up inside the task editor, so a button with the same name elsewhere on the
  // page can't be hit.
  const timer = page.getByTestId('Timer_TaskEdit')
  await timer.getByRole('button', { name: 'Kettle', exact: true }).click()
  await page.getByRole('radio', { name: 'Cook' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  await timer.getByText('Cook').waitFor()
})

test('a blaster has room for ten remotes', async () => {
  // Fills endpoints 1 to 10 with "Remote 0" to "Remote 9", so the next remote would be the
  // eleventh.
  const remotes = Array.from({ length: 10 }, (_, place) => ({
    ...{ svcId: '51', name: `Remote ${place}`, ep: place + 1 },
  }))
  const { page } = await signedIn(await createHome({ devices: [blaster('IF02', remotes)] }))
  await openBlaster(page)
  await page.getByRole('tab', { name: 'Blaster' }).click()
  await page.getByText('Add AC remote controller').click()
  await page.getByText(/No space for more remote controllers/).waitFor()
})
