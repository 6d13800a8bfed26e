/*
 * Checks that the app copes with tasks in a form that another app has stored. Each test writes a
 * task directly to the gateway through a second client, gives it a name or binds it to a security
 * mode, and then opens and saves it in the app. Afterwards it queries the same task id, to see
 * which triggers the save has kept or changed. Both tasks begin with the same one-day time window,
 * followed by conditions on devices.
 */
import { createHome, eventually, otherClient, signedIn, withApp } from '../support/app'

withApp()

/**
 * The triggers stay loosely typed because two kinds share the list: a time window has a `type` and
 * times, while a device condition has a `devId`, `attrId` and `attrValue`.
 */
interface StoredTask {
  taskId: string
  triggersInfo: { trigger: Record<string, unknown> }[]
  actuatorsInfo: { actuator: Record<string, unknown> }[]
}

const devices = [
  { svcId: '3', name: 'Cooler', room: 'Study' },
  { svcId: '83', name: 'Music', room: 'Study' },
  { svcId: '12', name: 'Blind', room: 'Study' },
  { svcId: '2', name: 'Front door', room: 'Hall' },
  { svcId: '24', name: 'Exit button', room: 'Hall' },
  { svcId: '7', name: 'Door contact', room: 'Hall' },
]

/** A home with tasks that another app has made. */
async function foreignHome() {
  const home = await createHome({ member: true, devices })
  const { account, password } = home.member
  const other = await otherClient(account, password, home.gwId)
  // Builds the address of a device as tasks store it, with the endpoint as a number under another
  // name than in the home's services. An unknown name throws.
  const placeOf = (name: string) => {
    const { devId, ep, svcId } = home.services.find((one) => one.name === name)!
    return { devId, endpoint: Number(ep), svcId }
  }
  const operate = async (operation: 'gw_createTask' | 'gw_queryTask', ...items: unknown[]) =>
    (await other.operate(operation, home.gwId, items)) as unknown as StoredTask
  return { home, other, placeOf, operate }
}

/**
 * Covers a single date from its first to its last minute. The app is expected to turn it into a
 * daily window when it saves the routine.
 */
const once = { type: 1, startDate: '2025-01-01', startTime: '00:00', deadTime: '23:59' }
const window = { type: 1, groupId: 1, trigger: once }

test('a routine made by another app shows and runs its actions, and its one-day window becomes daily when saved', async () => {
  const { home, other, placeOf, operate } = await foreignHome()
  const does = (name: string, cmdId: string, cmdValue: string) => ({
    type: 1,
    actuator: { ...placeOf(name), cmdId, cmdValue, delayTime: '0' },
  })
  const condition = { ...placeOf('Exit button'), attrId: '6', attrValue: '1' }
  const { taskId } = await operate(
    'gw_createTask',
    2,
    [window, { type: 2, groupId: 2, trigger: condition }],
    [does('Cooler', '1', '1'), does('Music', '1', '1'), does('Blind', '1', '100')],
  )
  // The task itself has no name. This second command adds it, and the test later finds the routine
  // in the list by that name.
  await other.house(home.gwId, '34', { programId: taskId, name: 'Coming home', state: '1' })

  const { page } = await signedIn(home)
  await page.getByRole('tab', { name: 'Auto' }).click()
  await page.getByRole('tab', { name: 'Routine' }).click()
  await page.getByRole('button', { name: /^Coming home/ }).click()
  const editor = page.getByTestId('Linkage_Task')
  await editor.getByText('Play', { exact: true }).waitFor()
  // The routine has three actions. One reads "Play", which leaves two for "Open".
  expect(await editor.getByText('Open', { exact: true }).count()).toBe(2)
  await editor.getByRole('button', { name: 'Cooler', exact: true }).click()
  const sheet = page.getByRole('dialog', { name: 'Setup task' })
  // The sheet must start from the stored command value '1', and not from an empty setting.
  expect(await sheet.getByRole('switch', { name: 'On/Off' }).isChecked()).toBe(true)
  await page.keyboard.press('Escape')
  await sheet.waitFor({ state: 'detached' })
  await page.getByRole('button', { name: 'Test run' }).click()
  // The app may have requested reports before, which still say that the devices are off.
  for (const name of ['Cooler', 'Music'])
    await eventually(() => other.reported(placeOf(name).devId, '1'), '1')

  // Saves without any edit, so that each difference in the stored task comes from the app's own
  // conversion.
  await page.getByRole('button', { name: 'Save' }).click()
  await editor.waitFor({ state: 'detached' })
  const { triggersInfo } = await operate('gw_queryTask', taskId)
  // A window shows its `type` and a condition, which has none, its `devId`. The window went in
  // with type 1 and must come back as 2, still ahead of the unchanged condition.
  expect(triggersInfo.map(({ trigger }) => trigger.type ?? trigger.devId)).toEqual([
    2,
    condition.devId,
  ])
})

test('a security mode made by another app keeps its conditions, and the mode "Home" its sensors', async () => {
  const { home, other, placeOf, operate } = await foreignHome()
  const lock = placeOf('Front door')
  const opens = (attrValue: string) => ({
    type: 2,
    groupId: 2,
    trigger: { ...lock, attrId: '22', attrValue },
  })
  const contact = placeOf('Door contact')
  // Two conditions use the same attribute of the same lock and differ only in the value. An editor
  // that told conditions apart by device and attribute alone would lose one of them.
  const { taskId } = await operate(
    'gw_createTask',
    2,
    [window, opens('Ann'), opens('Ben')],
    [{ type: 1, actuator: { ...contact, cmdId: '1', cmdValue: '1', delayTime: '0' } }],
  )
  // Binds the task to the security mode of type 2. Until then, it is a task that belongs to no
  // mode.
  await other.house(home.gwId, '62', { id: taskId, type: 2, state: '1' })

  const { page } = await signedIn(home)
  await page.getByRole('button', { name: 'Disarm' }).click()
  await page.getByText('Setting', { exact: true }).click()
  const editor = page.getByTestId('Security_Set')
  await editor.getByRole('button', { name: 'Add condition' }).click()
  const picker = page.getByTestId('Security_DeviceTrriger')
  await page.getByRole('button', { name: 'Select device' }).click()
  await page.getByRole('menuitem', { name: /^All devices/ }).click()
  await page.getByRole('menuitem', { name: /^All \(/ }).click()
  await picker.getByText('Exit button').click()
  await page.getByText('Triggered').click()
  // Changing the tab leaves the mode with the new condition, and going back leaves "Home". One
  // visit to the editor thus has to save both modes.
  await editor.getByRole('tab', { name: 'Home' }).click()
  await editor.getByRole('checkbox', { name: /Door contact/ }).click()
  await page.goBack()
  await editor.waitFor({ state: 'detached' })

  const { triggersInfo } = await operate('gw_queryTask', taskId)
  // The window has no `attrValue`, hence undefined. The two stored conditions follow in their old
  // order, and the condition added in the app, with '1', comes last.
  expect(triggersInfo.map(({ trigger }) => trigger.attrValue)).toEqual([
    undefined,
    ...['Ann', 'Ben', '1'],
  ])
  await page.getByRole('button', { name: 'Disarm' }).click()
  await page.getByRole('menuitem', { name: 'Home' }).click()
  // Switching to "Home" must arm the sensor that was chosen for it in the editor. The report may
  // arrive later than the tap, so it is polled.
  await eventually(() => other.reported(contact.devId, '2'), '1')
})
