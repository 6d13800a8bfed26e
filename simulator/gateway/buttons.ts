import { SvcType } from '../../src/app/store/svcType'
import { Refusal } from '../refusal'
import { asList, asRecord, asText } from '../values'
import { type Service } from './device'
import { type Gateway } from './gateway'

/** Button type → ids of the attributes with the target device and its endpoint. */
const places: Record<string, [devId: string, ep: string]> = {
  [SvcType.svcDualControlBtn]: ['4', '5'],
  [SvcType.svcMagnetCurtainOpen]: ['4', '5'],
  [SvcType.svcMagnetCurtainClose]: ['4', '5'],
  [SvcType.svcCurtainBinding]: ['4', '5'],
  [SvcType.svcDimmingBinding]: ['4', '5'],
  [SvcType.svcWarmLightBinding]: ['4', '5'],
  [SvcType.svcBindingBtn]: ['2', '3'],
}

/**
 * Button type → command that the button sends to its target, such as "open" for a curtain. Types
 * that aren't listed toggle the target.
 */
const orders: Record<string, string> = {
  [SvcType.svcDoorbellBtn]: '1',
  [SvcType.svcMagnetCurtainOpen]: '1',
  [SvcType.svcMagnetCurtainClose]: '2',
  [SvcType.svcCurtainBinding]: '1',
}

function targetsOf(button: Service): [devId: string, ep: number][] {
  const { svcId } = button.type
  if (svcId === SvcType.svcDoorbellBtn) {
    const { devId, ep } = asRecord(JSON.parse(button.get('2') || '{}'))
    return [[asText(devId), Number(ep)]]
  }
  const [device, endpoint] = places[svcId] ?? []
  const single = device && endpoint ? [[button.get(device), Number(button.get(endpoint))]] : []
  const several = [...asList(button.read('3')), ...asList(button.read('12'))].map(asRecord)
  return [...single, ...several.map(({ devId, endpoint: ep }) => [asText(devId), Number(ep)])] as [
    string,
    number,
  ][]
}

/** Service types with a doorbell button: a plain doorbell, and doorbells with a camera. */
const bells: string[] = [SvcType.svcDoorbellBtn, SvcType.svcYiKangCamera, SvcType.svcDoorPhone]

/** Simulates a press on a button in the house, which controls the devices that are bound to it. */
export function press(gateway: Gateway, button: Service) {
  const { svcId } = button.type
  if (svcId === SvcType.svcSceneBtn) return button.set({ 6: '1' })
  if (bells.includes(svcId)) button.set({ 1: '1' })
  for (const [devId, ep] of targetsOf(button)) {
    try {
      gateway.service(devId, ep)?.command(orders[svcId] ?? '3', '')
    } catch (problem) {
      // Skip devices that refuse the command, such as offline ones.
      if (!(problem instanceof Refusal)) throw problem
    }
  }
}
