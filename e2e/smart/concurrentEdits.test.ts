import {
  createHome,
  eventually,
  inspect,
  persistedState,
  otherClient,
  signedIn,
  withApp,
} from '../support/app'
import { createSocketGate } from '../support/socketGate'

withApp()

const message = (msg: string) => ({ type: 3, actuator: { msg, delayTime: '0' } })
const at = (startTime: string) => ({
  type: 1,
  groupId: 1,
  trigger: { type: 2, intervalDay: 0, startDate: '2026-01-01', startTime },
})

test('concurrent edits of a timer are merged on a slow connection, and discarding changes nothing', async () => {
  const home = await createHome({ member: true, endpoints: 2 })
  const { gwId, member } = home
  const other = await otherClient(member.account, member.password, gwId)
  const made = (await other.operate('gw_createTask', gwId, [
    2,
    [at('08:00')],
    [message('Hello')],
  ])) as unknown as { taskId: string }
  const { taskId } = made
  const timer = { iftttId: taskId, name: 'Morning', icon: '', num: '', state: '1', personal: '0' }
  await other.house(gwId, '26', timer)
  const write = (time: string, text: string) =>
    other.operate('gw_updateTask', gwId, [taskId, '', 2, [at(time)], [message(text)]])
  const entry = async () => ((await other.house(gwId, '25'))!.content as (typeof timer)[])[0]!
  const present = async () => {
    const task = (await other.operate('gw_queryTask', gwId, [taskId])) as never as {
      triggersInfo: ReturnType<typeof at>[]
      actuatorsInfo: ReturnType<typeof message>[]
    }
    return [
      (await entry()).name,
      task.triggersInfo[0]?.trigger.startTime,
      ...task.actuatorsInfo.map(({ actuator }) => actuator.msg),
    ]
  }

  const line = createSocketGate()
  const phone = await signedIn(home, { line })
  const { page } = phone
  await page.getByRole('tab', { name: 'Auto' }).click()
  await page.getByRole('tab', { name: 'Timer' }).click()
  const editor = page.getByTestId('Timer_TaskEdit')
  const row = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}, `) })
  const open = (name: string) => row(name).click()
  const save = () => page.getByRole('button', { name: 'Save' }).click()
  const name = editor.getByPlaceholder('Task name')
  await row('Morning').waitFor()
  await inspect('POST', 'slow', { gwId, from: 300, to: 900, overtaking: true })

  // Merge: the two users have changed different fields.
  await open('Morning')
  await name.fill('Early')
  await write('07:00', 'Get up')
  await save()
  await editor.waitFor({ state: 'detached' })
  expect(await present()).toEqual(['Early', '07:00', 'Get up'])

  // Edit conflict: both users have renamed the task. The user who saves second has to choose a
  // name, and discards his own.
  await open('Early')
  await name.fill('Mine')
  await other.house(gwId, '27', { ...timer, name: 'Theirs' })
  await eventually(
    async () => (await persistedState(phone))?.devStore.timeTaskList[0]?.name,
    'Theirs',
  )
  await save()
  await page.getByRole('button', { name: 'Continue edit' }).click()
  await page.goBack()
  await page.getByText('Exit edit').waitFor()
  await page.keyboard.press('Escape')
  await page.getByText('Exit edit').waitFor({ state: 'detached' })
  expect(await name.inputValue()).toBe('Mine')
  await page.goBack()
  await page.getByRole('button', { name: 'Discard change' }).click()
  await editor.waitFor({ state: 'detached' })
  expect(await present()).toEqual(['Theirs', '07:00', 'Get up'])

  // Saving sends two commands: one for the conditions, one for the name. The second one fails here,
  // and discarding the change must also undo the first.
  await open('Theirs')
  await editor.getByRole('button', { name: 'Delete' }).first().waitFor({ state: 'attached' })
  await name.fill('Later')
  await editor.getByRole('button', { name: 'Time condition' }).click()
  await page.getByRole('dialog').getByRole('spinbutton').first().press('ArrowDown')
  await page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click()
  const command = { svcId: '103', cmdId: '27' }
  await inspect('POST', 'fault', { gwId, command, outcome: 'refuse', code: -10001 })
  await save()
  await page.getByText('Failed to change tasks').waitFor()
  expect(await present()).toEqual(['Theirs', '08:00', 'Get up'])
  await page.goBack()
  await page.getByRole('button', { name: 'Discard change' }).click()
  await eventually(present, ['Theirs', '07:00', 'Get up'])

  // Another user renames the timer. This phone doesn't know the new name yet, and sends the old one
  // when it switches the timer off.
  await row('Theirs').waitFor()
  await line.heldDuring(async () => {
    await other.house(gwId, '27', { ...timer, name: 'New' })
    await page.getByRole('switch', { name: 'Theirs' }).click()
  })
  // Switching the timer off has overwritten the new name with the old one. The phone notices this
  // in the reply, and saves the timer again with the new name.
  await eventually(async () => {
    const { name, state } = await entry()
    return [name, state]
  }, ['New', '0'])
  await page.getByRole('button', { name: 'New, 07:00, Everyday, Turned off' }).waitFor()
  expect(await present()).toEqual(['New', '07:00', 'Get up'])
})
