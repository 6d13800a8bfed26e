/*
 * Keeps push settings in `world.pushSettings`, for message types and for single endpoints. Reading
 * lays the stored entry over the defaults, so nothing needs to be created in advance.
 */
import { type Call, type Routes } from './call'

/** 1 to 6 are types of device and task messages; 90 and 91 are notifications about houses and offers. */
const messageTypes = [1, 2, 3, 4, 5, 6, 90, 91]

/**
 * Settings are separate for each user and house. Endpoint keys have one more part than those for
 * message types, which keeps the two apart in the shared map.
 */
const keyOf = (call: Call, ...parts: string[]) =>
  [call.account.uid, call.text('houseId'), ...parts].join('/')

/** Push settings of a user; everything is on by default. */
export const pushRoutes: Routes = {
  'GET /iot/v7/user/push/info': (call) => ({
    pushInfos: messageTypes.map((messageType) => ({
      messageType,
      pushFlag: '1',
      notDisturbTime: '',
      timeZone: '',
      ...call.world.pushSettings.get(keyOf(call, String(messageType))),
    })),
  }),
  'POST /iot/v7/user/push/info': (call) => {
    const { pushFlag, notDisturbTime, timeZone } = call.fields
    const key = keyOf(call, call.text('messageType'))
    call.world.pushSettings.set(key, { pushFlag, notDisturbTime, timeZone })
  },
  'GET /iot/v7/user/push/info/device/ep': (call) => ({
    pushInfos: call
      .text('data')
      .split(',')
      .filter(Boolean)
      .map((item) => {
        // The first group is greedy, so hyphens stay in the device id: "a-b-2-5" gives "a-b", "2"
        // and "5".
        const [, deviceId, epNum, serviceId] = /^(.*)-(\d+)-(\d+)$/.exec(item) ?? []
        const set = call.world.pushSettings.get(keyOf(call, call.text('alarmType'), item))
        return { deviceId, epNum, serviceId, pushFlag: '1', ...set }
      }),
  }),
  'POST /iot/v7/user/push/info/device/ep': (call) => {
    // The order must match the items in the GET request, whose text is used as the key unchanged.
    const item = ['deviceId', 'epNum', 'serviceId'].map(call.text).join('-')
    const { pushFlag } = call.fields
    call.world.pushSettings.set(keyOf(call, call.text('alarmType'), item), { pushFlag })
  },
}
