import { SvcType } from '../../src/app/store/svcType'
import { isBurglarSensor } from '../devices/alarmSensors'
import { type AttributeValues } from '../devices/serviceType'
import { pictures } from '../pictures'
import { type Service } from './device'

/** A message as the gateway creates it. The cloud then adds the time and the room. */
export interface MessageDraft {
  /** 1 device event, 2 device status (online or offline), 3 scene, 4 timer, 5 routine. */
  messageType: number
  /** Ends in 1 for an alarm, in 2 for a notice. */
  messageCode: string
  name: string
  deviceId?: string
  epNum?: number
  serviceId?: string
  smartId?: string
  operator?: string
  zoneId?: string
  extData?: Record<string, unknown>
}

export function messageAbout({ device, ep, type, facts }: Service) {
  return {
    name: facts.svcName,
    deviceId: device.devId,
    epNum: ep,
    serviceId: type.svcId,
    zoneId: facts.zone,
  }
}

/**
 * Message code of a ring at the door. The time of the ring is stored, as the camera's picture then
 * shows a visitor for a while.
 */
const rings = '010131'

/** Message code → additional values that the text of this message contains. */
const details: Record<string, (service: Service, operator: string) => Record<string, unknown>> = {
  '010062': (service) => ({ percent: service.get('goal') }),
  '010072': (service, operator) => ({ lockUsername: operator || service.get('22') }),
  '010222': ({ facts }) => ({ buttonName: facts.svcName }),
  [rings]: alarmPicture,
  '010151': alarmPicture,
}

/** Picture or clip for an alarm message. Only lock cameras can store clips, if they are set to do so. */
function alarmPicture(service: Service): Record<string, unknown> {
  const keepsClips = service.type.svcId === SvcType.svcLockCamera && service.get('7') === '2'
  return keepsClips ? pictures.alarmClip : pictures.alarm
}

/** Message of a device, with all values that its text contains. */
export function deviceMessage(service: Service, messageCode: string, operator = ''): MessageDraft {
  const extData = details[messageCode]?.(service, operator)
  if (messageCode === rings) service.values.rang = Date.now()
  return { ...messageAbout(service), messageType: 1, messageCode, operator, extData }
}

/**
 * Message about an attribute change; undefined if the service type has no message code for this
 * change.
 */
export function messageFor(
  service: Service,
  before: AttributeValues,
  operator: string,
): MessageDraft | undefined {
  for (const [change, messageCode] of Object.entries(service.type.messageCodes ?? {})) {
    const [attrId = '', value] = change.split('=')
    const now = service.get(attrId)
    if (now !== value || String(before[attrId]) === now) continue
    // No alarm from disarmed burglar sensors.
    if (
      messageCode.endsWith('1') &&
      service.values['2'] === '0' &&
      isBurglarSensor(service.type.svcId)
    )
      continue
    return deviceMessage(service, messageCode, operator)
  }
  return undefined
}
