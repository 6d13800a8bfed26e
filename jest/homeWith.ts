/*
 * Builds a simulated home around one device and ties it to the app's real store, for tests.
 * Reports travel from the home through `publish` into the store; commands go the other way through
 * the returned `command`. Each call makes a new home, which the test ends with `close`, but the
 * store is shared by all calls in a test file.
 */
import { commandsOf, ranges } from '../simulator/gateway/features'
import { type Gateway } from '../simulator/gateway/gateway'
import { build } from '../simulator/home/build'
import { devActions, gwActions } from '@/app/actions'
import { sevKey, store, type SevMap } from '@/app/store'
import { type AttrReport } from '@/platform/bridge'

export interface OneDevice {
  svcId: string
  devType?: string
  ep?: number
  values?: Record<string, unknown>
}

const caller = { uid: '', name: '', tell: () => undefined }

/**
 * Creates a simulated home with one device. The store has loaded the device, and receives its
 * reports.
 */
export function homeWith({ svcId, devType, ep = 1, values }: OneDevice) {
  const plan = { name: 'Test', floors: [], elsewhere: [{ svcId, devType, ep, values }] }
  const home: Gateway = build(plan, 'gw', {
    // Only attribute reports reach the store; other events are dropped.
    publish: (event, payload) => {
      if (event !== 'svc_attrsChangeCallback') return
      store.dispatch(devActions.request_updatesvcAttributes(payload as AttrReport))
    },
    notify: () => undefined,
    dissolve: () => undefined,
    adopt: () => undefined,
    people: () => [],
  })
  // Index 1, as the first entry of the map isn't the planned device.
  const devId = [...home.devices.keys()][1]!
  const service = home.service(devId, ep)!
  // A shown value with id 1 becomes `attrId1`, and its range `attrId1Range`.
  const attributes = Object.fromEntries([
    ...Object.entries(service.shown).map(([id, value]) => [`attrId${id}`, value]),
    ...Object.entries(ranges(service)).map(([id, range]) => [`attrId${id}Range`, range]),
  ])
  const record = {
    devId,
    ep,
    svcId,
    state: '1',
    devType: service.device.facts.devType,
    cmds: commandsOf(service),
    ...attributes,
  }
  store.dispatch({ type: 'REQ_DEVLIST', sevlist: { [sevKey(devId, ep)]: record } as SevMap })
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ houseId: 'h', mainGwId: 'gw', isAdmin: true }))
  return {
    devId,
    command: (...[id, cmds]: [string, Parameters<Gateway['commands']>[1]]) =>
      home.commands(id, cmds, caller),
    close: () => home.close(),
  }
}
