import { type SceneInfo, type SevMap, type SvcRecord } from '@/app/store'
import { isOneOf, SvcType } from '@/app/store/svcType'
import { type TaskActuator } from '@/app/tasks/types'
import { type TextKey } from '@/i18n'

/** Scene that the app suggests to create. */
export interface Recommendation {
  recommId: string
  name: TextKey
  detail: TextKey
  icon: string
  color: string
}

const row = (
  recommId: string,
  name: TextKey,
  detail: TextKey,
  icon: string,
  color: string,
): Recommendation => ({ recommId, name, detail, icon, color })

export const recommendations: Recommendation[] = [
  row('1', 'smart_go_home', 'smart_go_home_hint', 'scene_icon_11', '#EC4894'),
  row('2', 'smart_leave_home', 'smart_leave_home_hint', 'scene_icon_12', '#3C88F1'),
  row('3', 'smart_night_light', 'smart_night_light_hint', 'scene_icon_13', '#B872E4'),
  row('4', 'smart_go_toilet', 'smart_go_toilet_hint', 'scene_icon_14', '#B872E4'),
  row('5', 'smart_public_area', 'smart_public_area_light', 'scene_icon_05', '#D3BB3F'),
  row('6', 'smart_bedroom_curtain', 'smart_bedroom_curtain_hint', 'scene_icon_10', '#D663DA'),
  row('7', 'smart_bedroom', 'smart_bedroom_light', 'scene_icon_15', '#D3BB3F'),
]

/**
 * Whether the scene is created in the scene editor. For all other scenes, the user only selects
 * devices from a list.
 */
export const isForEditor = ({ recommId }: Recommendation) => recommId === '1' || recommId === '2'

/**
 * Whether the suggested scene exists already. Scenes made in the scene editor are shared, so it
 * doesn't matter who in the house has created them. All other scenes count only if this user has
 * created them.
 */
export const isMade = (recommendation: Recommendation, scenes: SceneInfo[], uid?: string) =>
  scenes.some(
    ({ recommId, userId }) =>
      String(recommId) === recommendation.recommId &&
      (isForEditor(recommendation) || userId === uid),
  )

const isLeft = isOneOf(
  SvcType.svcSwitch,
  SvcType.svcSocket,
  SvcType.svcCurtainMotor,
  SvcType.svcCurtainController,
  SvcType.svcFreshAir,
  SvcType.svcExhaust,
  SvcType.svcFan,
  SvcType.svcWaterPump,
  SvcType.svcTV,
  SvcType.svcElectricKettle,
  SvcType.svcCurtainMotorDevice,
)

/** Actions that turn off or close everything when the user leaves the house. */
export const leavingActions = (sevmap: SevMap): TaskActuator[] =>
  Object.values(sevmap)
    .filter(({ svcId }) => isLeft(svcId))
    .map(({ devId, svcId, ep }) => ({
      type: 1,
      actuator: { devId, svcId, endpoint: Number(ep), delayTime: '0', cmdId: '2', cmdValue: '' },
    }))

const isSwitch = isOneOf(
  SvcType.svcSwitch,
  SvcType.svcFreshAir,
  SvcType.svcExhaust,
  SvcType.svcFan,
  SvcType.svcWaterPump,
)
const isCurtain = isOneOf(
  SvcType.svcCurtainMotor,
  SvcType.svcCurtainController,
  SvcType.svcCurtainMotorDevice,
)

/**
 * Devices offered for a suggested scene: switches or curtains in the user's bedroom. The scene for
 * public areas ("5") offers the switches in all other rooms instead.
 */
export function suitable(recommId: string, sevmap: SevMap, bedroom: string): SvcRecord[] {
  const services = Object.values(sevmap)
  switch (recommId) {
    case '3':
    case '4':
    case '7':
      return services.filter(({ svcId, zone }) => isSwitch(svcId) && zone === bedroom)
    case '5':
      return services.filter(({ svcId, zone }) => isSwitch(svcId) && zone !== bedroom)
    case '6':
      return services.filter(({ svcId, zone }) => isCurtain(svcId) && zone === bedroom)
    default:
      return []
  }
}
