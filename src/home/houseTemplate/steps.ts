import { devActions } from '@/app/actions'
import { sendToDevice, currentGatewayId, houseCmd, NO_ANSWER } from '@/app/gateway/requests'
import { recordProcess, showSetDoneMivoHouseDialog } from '@/app/notices/houseDialogs'
import { matchNames, missingNames } from '@/app/saving/matchNames'
import { isLoaded, reportsMerged, store, type HouseModeRow, type HouseProcess } from '@/app/store'
import { createTaskSaver, type TaskKind, type TaskSave } from '@/app/tasks/saveTask'
import { awaitSleep } from '@/app/utils/async'

import { loadTemplates, routineOf, sceneOf, timerOf, type TemplateTask } from './templates'

const { dispatch, getState } = store

type Step = keyof Pick<HouseProcess, 'roomProcess' | 'devProcess' | 'smartProcess'>

export async function reportStep(step: Step): Promise<boolean> {
  const { processStatus } = getState().appState
  const isAccepted = await recordProcess(processStatus, { [step]: '1' })
  const isInUse = currentGatewayId() === processStatus.deviceId
  if (isAccepted && isInUse && step === 'smartProcess') showSetDoneMivoHouseDialog()
  return isAccepted
}

/**
 * Whether this house is still the current one, and its data is loaded. If the user has switched to
 * another house, the current step stops without being recorded as done, and continues the next time
 * it runs.
 */
const isHouseLoaded = (gwId: string) =>
  currentGatewayId() === gwId && isLoaded(getState(), 'devices', 'floors', 'rooms')

/** Loads a list of the house, and waits until it is merged into the store. */
async function load(request: ReturnType<typeof devActions.request_floorlist>) {
  await dispatch(request)
  await reportsMerged()
}

const firstOf = <Row>(rows: Row[], nameOf: (row: Row) => string) =>
  [...new Map([...rows].reverse().map((row) => [nameOf(row), row])).values()].reverse()

/**
 * Loads the floors or rooms and creates the missing ones. `missing` returns the gateway commands
 * for this, or undefined for rooms whose floor is missing. Then reloads: if nothing is missing any
 * more, errors don't matter, as another phone has created the same floors or rooms.
 */
async function createMissing(
  gwId: string,
  read: () => Promise<unknown>,
  missing: () => ReturnType<typeof houseCmd>[] | undefined,
) {
  await read()
  if (!isHouseLoaded(gwId)) return false
  const commands = missing()
  if (!commands) return false
  if (!commands.length) return true
  const responses = await sendToDevice(gwId, ...commands)
  await read()
  if (!isHouseLoaded(gwId)) return false
  return responses.every(({ status }) => status === 0) || missing()?.length === 0
}

/** Time (ms) after which the gateway lists a new floor at the latest. */
const LISTING_TIMEOUT = 3000
const LISTING_RETRY_DELAY = 500

/** Creates those floors and rooms of the house template that the house lacks. */
export async function createTemplateRooms(rows: HouseModeRow[]): Promise<boolean> {
  const gwId = currentGatewayId()
  const floorNames = [...new Set(rows.map(({ floorName }) => floorName))]
  const rooms = firstOf(rows, ({ roomName }) => roomName)
  const missingFloors = () =>
    missingNames(floorNames, getState().devStore.floorlist).map((name) =>
      houseCmd('51', { floorId: '', name }),
    )
  const missingRooms = () => {
    const { floorlist, roomlist } = getState().devStore
    const floors = matchNames(floorNames, floorlist)
    const names = missingNames(
      rooms.map(({ roomName }) => roomName),
      roomlist,
    )
    const missing = rooms.filter(({ roomName }) => names.includes(roomName))
    if (missing.some(({ floorName }) => !floors.has(floorName))) return undefined
    return floorlist.flatMap(({ floorId }) =>
      missing
        .filter(({ floorName }) => floors.get(floorName)?.floorId === floorId)
        .map(({ roomName: name, roomIcon }) =>
          houseCmd('15', { zoneId: '', name, icon: roomIcon || '1', personal: '0', floorId }),
        ),
    )
  }
  const readFloors = () => load(devActions.request_floorlist(gwId))
  if (!(await createMissing(gwId, readFloors, missingFloors))) return false
  // The rooms need the ids of the new floors, which the gateway may list a moment later.
  const end = Date.now() + LISTING_TIMEOUT
  while (isHouseLoaded(gwId) && missingFloors().length && Date.now() < end) {
    await awaitSleep(LISTING_RETRY_DELAY)
    await readFloors()
  }
  return createMissing(gwId, () => load(devActions.request_roomlist(gwId)), missingRooms)
}

/** Savers of the template's tasks, cached so that a retry resumes a save that failed half-way. */
const savers = new Map<string, TaskSave>()

function saverFor(kind: TaskKind, name: string): TaskSave {
  const key = JSON.stringify([currentGatewayId(), kind, name])
  const saveTask = savers.get(key) ?? createTaskSaver(kind)
  savers.set(key, saveTask)
  return saveTask
}

/**
 * Creates those tasks of the template that the house lacks. Returns false only after a timeout,
 * since a retry may then succeed. Tasks that the gateway rejects are skipped.
 */
async function createTasks(kind: TaskKind, tasks: TemplateTask[], known: { name: string }[]) {
  const isNew = ({ name }: TemplateTask) => !known.some((one) => one.name === name)
  const isWhole = ({ content: { triggers, actuators } }: TemplateTask) =>
    actuators.length > 0 && (kind === 'scene' || triggers.length > 0)
  const results = await Promise.all(
    tasks
      .filter((task) => isNew(task) && isWhole(task))
      .map(({ name, content, entry }) => saverFor(kind, name).save(content, entry)),
  )
  return results.every((result) => result.status === 'saved' || result.code !== NO_ANSWER)
}

/**
 * Creates the scenes, timers and routines of the house template. The scenes come first, since
 * timers and routines refer to them.
 */
export async function createTemplateTasks(): Promise<boolean> {
  const gwId = currentGatewayId()
  const templates = await loadTemplates(gwId)
  if (!templates || !isHouseLoaded(gwId)) return false
  const home = () => ({ ...getState().devStore, planned: getState().gwStore.houseModeMapList })

  const scenes = templates.scenes.map((one) => sceneOf(one, home()))
  if (!(await createTasks('scene', scenes, home().scenelist))) return false
  await load(devActions.request_scenelist(gwId))
  if (!isHouseLoaded(gwId)) return false

  const timers = templates.timings.map((one) => timerOf(one, home()))
  if (!(await createTasks('timer', timers, home().timeTaskList))) return false
  await load(devActions.request_timeTaskList(gwId))
  if (!isHouseLoaded(gwId)) return false

  const routines = templates.linkages.map((one) => routineOf(one, home()))
  if (!(await createTasks('routine', routines, home().linkageTaskList))) return false
  await load(devActions.request_linkageTaskList(gwId))
  return isHouseLoaded(gwId)
}
