/*
 * Answers the app's calls to the doorbell service from the state of the simulated home.
 * `askDoorbells` looks up the operation in `answers` and hands it a `Question` with the doorbells
 * and the means to reply. What an answer returns is the direct result of the call; what it passes
 * to `tell` reaches the caller as an event, in which `method` names the kind of message.
 */
import { type DoorbellOperations } from '../../src/platform/bridge/types'
import { refused } from '../gateway/codes'
import { type Service } from '../gateway/device'
import { type Caller, type Gateway } from '../gateway/gateway'
import { Refusal } from '../refusal'

const batteryModel = '66'

/** The doorbell service knows those with a battery by the end of a longer name. */
function known({ device, values }: Service) {
  const role = String(values[4])
  // With role 66, the devId `AB12` gives the `nid` `ab12-door`, and `bid` is value 5. With any
  // other role both are the devId.
  const nid = role === batteryModel ? `${device.devId.toLowerCase()}-door` : device.devId
  return { nid, role, bid: role === batteryModel ? String(values[5]) : device.devId }
}

interface Question {
  /** All doorbells of the house, and the one that is asked about. */
  all: Service[]
  /**
   * A function, so that an unknown id is refused only by operations that need one doorbell. Login
   * and the device list work without an id.
   */
  one: () => Service
  caller: Caller
  tell: (method: string, fields: object) => void
}

function upgrade({ one, tell }: Question) {
  const bell = one()
  bell.later(
    4,
    () => {
      // Changed before the app is told, so that a request sent in response to the event already
      // gets the new version.
      bell.device.facts.firmware = bell.device.facts.newestFirmware
      tell('update_confirm_r700', { value: { val: 0 } })
    },
    'upgrade',
  )
}

const answers: Record<keyof DoorbellOperations, (question: Question) => unknown> = {
  equesSdkLoginWithUserName: ({ caller, tell }) => tell('login', { code: 4000, uid: caller.uid }),
  equesGetDeviceList: ({ all, tell }) =>
    tell('bdylist', {
      bdylist: all.map(known).map(({ nid, role, bid }) => ({ name: nid, role, bid })),
      onlines: all.map((bell) => {
        const { firmware, newestFirmware } = bell.device.facts
        const { nid, bid } = known(bell)
        // Stays 2 while the versions differ. `upgrade` makes them equal, so the next list has 0.
        const remoteupg = firmware === newestFirmware ? 0 : 2
        return { nid, bid, stat: bell.device.online ? '1' : '0', remoteupg }
      }),
    }),
  getEquesDeviceInfo: ({ one, tell }) =>
    tell('deviceinfo_r700_result', { value: { rev: one().device.facts.firmware } }),
  equesGetEquesCE200NPirUrl: ({ one }) => ({
    EquesCE200NData: { code: 0, state: { sw_version: one().device.facts.firmware } },
  }),
  equesWake_Up: ({ one, tell }) => {
    const bell = one()
    const { devId } = bell.device
    bell.later(1, () => tell('devst', { bid: devId, role: Number(bell.get('4')), stat: 1 }), 'wake')
  },
  equesNotifyCE200NDevUpgrade: upgrade,
  equesNotifyDevUpgrade: upgrade,
  // These two are accepted without any effect; without an entry they would be refused as unknown
  // commands.
  equesNotifyDevRestore: () => undefined,
  equesDelDeviceWithBid: () => undefined,
}

/** The service of the video doorbells; most of its answers come as events. */
export function askDoorbells(
  gateway: Gateway,
  operation: string,
  [id = '']: string[],
  caller: Caller,
) {
  // `Object.hasOwn` keeps inherited names such as `toString` from passing as operations.
  const answer = Object.hasOwn(answers, operation) && answers[operation as keyof DoorbellOperations]
  if (!answer) throw new Refusal(refused.unknownCommand)
  const all = [...gateway.services()].filter(({ type }) => type.svcId === '55')
  return answer({
    all,
    one: () => {
      // The app may name a doorbell by its devId or by the `bid` from the device list.
      const bell = all.find((one) => [one.device.devId, known(one).bid].includes(id))
      if (!bell) throw new Refusal(refused.unknownDevice)
      return bell
    },
    caller,
    tell: (method, fields) =>
      caller.tell('equesMessageResponse', { result: { method, ...fields } }),
  })
}
