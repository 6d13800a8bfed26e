import { type AttributeValues } from '../devices/serviceType'
import { pictures } from '../pictures'
import { type Service } from './device'

/** Something that people are told of: a message before the cloud has put time and place to it. */
export interface MessageDraft {
  /** 1 device, 2 device system, 3 scene, 4 timer, 5 routine. */
  messageType: number
  /** Ends in 1 for an alarm and in 2 for a notice. */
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

/** Somebody is at the door, and stays in the picture for a while. */
const rings = '010131'

/** What the texts of some messages name besides. */
const details: Record<string, (service: Service, operator: string) => Record<string, unknown>> = {
  '010062': (service) => ({ percent: service.get('goal') }),
  '010072': (service, operator) => ({ lockUsername: operator || service.get('22') }),
  '010222': ({ facts }) => ({ buttonName: facts.svcName }),
  [rings]: alarmPicture,
  '010151': alarmPicture,
}

/** The camera of a lock keeps pictures or clips, as it is told; all others keep pictures. */
function alarmPicture(service: Service): Record<string, unknown> {
  const keepsClips = service.type.svcId === '33' && service.get('7') === '2'
  return keepsClips ? pictures.alarmClip : pictures.alarm
}

/** What happened to a device, with all that the text of the message names. */
export function deviceMessage(service: Service, messageCode: string, operator = ''): MessageDraft {
  const extData = details[messageCode]?.(service, operator)
  if (messageCode === rings) service.values.rang = Date.now()
  return { ...messageAbout(service), messageType: 1, messageCode, operator, extData }
}

/** What a change of attributes means to people, by the table of the service type. */
export function messageFor(
  service: Service,
  before: AttributeValues,
  operator: string,
): MessageDraft | undefined {
  for (const [change, messageCode] of Object.entries(service.type.messageCodes ?? {})) {
    const [attrId = '', value] = change.split('=')
    const now = service.get(attrId)
    if (now !== value || String(before[attrId]) === now) continue
    // Sensors for burglars keep quiet while they are disarmed.
    if (
      messageCode.endsWith('1') &&
      service.values['2'] === '0' &&
      ['6', '7'].includes(service.type.svcId)
    )
      continue
    return deviceMessage(service, messageCode, operator)
  }
  return undefined
}
