import { gatewayPlan, type DevicePlan, type ServicePlan } from '../home/plan'
import { pictures } from '../pictures'
import { translate, type TextKey } from './texts'

/** A product that users can add. It is identified by its type code (`devType`). */
export interface Model {
  devType: string
  svcId: string
  /** Name in the catalogue. If several products share a name, their type code is added. */
  name: TextKey
  withCode?: boolean
  /** Added by scanning the QR code on the device, not by pairing. */
  scanned?: boolean
  /** Supports Zigbee 3.0 only. */
  zigbee3?: boolean
  /** Endpoint of the main service, if it isn't the first one. */
  ep?: number
  more?: ServicePlan[]
}

interface Category {
  categoryKey: number
  name: TextKey
  models: Model[]
}

type Options = Omit<Model, 'devType' | 'svcId' | 'name'>

const model = (devType: string, svcId: string, name: TextKey, options: Options = {}): Model => ({
  devType,
  svcId,
  name,
  ...options,
})

const scanned = { scanned: true }
const lockCamera = { more: [{ svcId: '33', ep: 3, favourite: false }] }
/**
 * The first endpoints of an infrared blaster are reserved for its remotes, so its own service has
 * endpoint 100.
 */
const blaster = { ep: 100 }

/** Categories in the order of the catalogue: the most popular ones first. */
export const categories: Category[] = [
  {
    categoryKey: 3,
    name: 'switch',
    models: [
      model('Aa', '1', 'switch'),
      model('Da', '26', 'device_0_10v_home'),
      model('Db', '52', 'device_0_10v_light_color'),
      model('Dc', '53', 'device_0_10v_thermostat'),
      model('Dd', '85', 'zuzezi_ambient_light'),
      model('De', '86', 'zuzezi_ambient_light', { withCode: true }),
      model('Ac', '46', 'device_air_switch'),
      model('Hb', '24', 'device_mode_scenes'),
      model('Ha', '27', 'device_mode_band'),
      model('Hd', '77', 'device_switch_group'),
      model('Ad', '34', 'home_magnet_centilation'),
      model('Ae', '35', 'home_magnet_exhaust'),
      model('Af', '36', 'home_magnet_fan'),
      model('Ag', '37', 'home_magnet_water_pump'),
    ],
  },
  {
    categoryKey: 4,
    name: 'device_socket',
    models: [
      model('Ba', '9', 'device_socket'),
      model('Bd', '40', 'home_magnet_tv'),
      model('Be', '41', 'home_magnet_water_heater'),
      model('Bf', '42', 'home_magnet_kettle'),
    ],
  },
  {
    categoryKey: 5,
    name: 'device_curtain',
    models: [
      model('Ca', '12', 'device_curtain'),
      model('Cb', '22', 'zuzezi_curtain_cloth'),
      model('Cc', '79', 'zuzezi_curtain_4', { zigbee3: true }),
    ],
  },
  {
    categoryKey: 1,
    name: 'device_smartlock',
    models: [
      model('Bb', '2', 'device_smartlock'),
      model('Bn', '2', 'visual_intelligent_lock', lockCamera),
      model('Bc', '2', 'visual_intelligent_lock', { ...lockCamera, withCode: true }),
    ],
  },
  {
    categoryKey: 8,
    name: 'device_security',
    models: [
      model('Ea', '6', 'device_mini_device_name'),
      model('Eb', '7', 'message_contact_sensor'),
      model('Fg', '72', 'presence', { zigbee3: true }),
      model('Ee', '16', 'doorbell_gateway_use_2'),
      model('Ed', '15', 'doorbell_gateway_use_3'),
      model('Ec', '8', 'doorbell_gateway_use_4'),
      model('Ef', '23', 'device_emergency_button'),
      model('Eg', '59', 'message_contact_sensor', { withCode: true }),
      model('Eh', '31', 'camera_kx64_siren'),
      model('Ei', '47', 'device_manipulator'),
      model('Hc', '25', 'device_doorbell_button_name'),
      model('Kd', '32', 'doorbell_gateway_use_1', { withCode: true }),
    ],
  },
  {
    categoryKey: 7,
    name: 'device_air_quality',
    models: [
      model('Fa', '10', 'device_temperature'),
      model('Fb', '19', 'device_illumination'),
      model('Fc', '11', 'weather_air_quality'),
      model('Fd', '69', 'device_dv_co2_grade'),
      model('Fe', '70', 'device_dv_voc_grade'),
      model('Fj', '71', 'device_dv_hcho_grade'),
      model('Fh', '80', 'device_name_nh3class'),
      model('Fi', '81', 'device_name_h2sclass'),
    ],
  },
  {
    categoryKey: 6,
    name: 'device_details_ac',
    models: [
      model('Ga', '3', 'device_details_ac'),
      model('Gb', '4', 'device_82_air_supply', { withCode: true }),
      model('Gc', '5', 'device_floorheat_home_name'),
      model('Gd', '75', 'device_name_hint'),
      model('Ge', '76', 'device_82_type_heat'),
    ],
  },
  {
    categoryKey: 9,
    name: 'device_lock_camera',
    models: [
      model('KX61', '45', 'device_ai_camera', scanned),
      model('KX62', '45', 'device_kx62_name_outdoor_camera', scanned),
      model('KX63', '45', 'camera_kx63_name', scanned),
      model('KX64', '45', 'camera_kx63_name', { ...scanned, withCode: true }),
      model('XM01', '84', 'device_lock_camera', { ...scanned, withCode: true }),
      model('XM02', '84', 'device_lock_camera', { ...scanned, withCode: true }),
      model('ykmy', '55', 'doorbell_gateway_use_1'),
      model('DHEM01', '88', 'device_add_category_quorel', scanned),
    ],
  },
  {
    categoryKey: 10,
    name: 'device_add_category_audiovisual',
    models: [
      model('Ka', '68', 'scene_music'),
      model('HSB8', '83', 'scene_music', { ...scanned, withCode: true }),
      model('Kc', '50', 'device_av_scene_2'),
    ],
  },
  {
    categoryKey: 12,
    name: 'device_add_category_remote_control',
    models: [
      model('IF02', '44', 'device_wifi_infrared_transponder', blaster),
      model('YK01', '44', 'device_wifi_infrared_transponder', { ...blaster, withCode: true }),
      model('PE', '54', 'device_add_translator'),
      model('Jd', '82', 'device_name_drying_rack'),
    ],
  },
  {
    categoryKey: 13,
    name: 'device_add_home_appliances',
    models: [
      model('Ja', '43', 'device_air_purifier'),
      model('Jb', '49', 'device_sweeping_home'),
      model('Jc', '60', 'device_range_hood'),
      model('JD_AC', '3', 'device_details_ac', { withCode: true }),
      model('JD_AP', '43', 'device_air_purifier', { withCode: true }),
      model('JD_RV', '49', 'device_sweeping_home', { withCode: true }),
    ],
  },
  {
    categoryKey: 2,
    name: 'house_gateway',
    models: [
      model('gwq41', '103', 'device_name_gwq41', scanned),
      model('gwq42', '103', 'device_name_gwq42', scanned),
      model('gwq43', '103', 'device_name_gwq43', scanned),
      model('gwq44', '103', 'device_name_gwq44', scanned),
      model('gwq45', '103', 'device_name_gwq45', scanned),
      model('gwq47', '103', 'device_gwq47_name', scanned),
      model('gwq48', '103', 'device_name_lumeo_s', scanned),
      model('gwq49', '103', 'device_name_lumeo_x', scanned),
      model('gw_virtual', '103', 'device_mivo_experience_house', scanned),
    ],
  },
  {
    categoryKey: 11,
    name: 'device_other',
    models: [model('HUE', '74', 'lightBridge')],
  },
]

const models = new Map(
  categories.flatMap((category) => category.models).map((each) => [each.devType, each]),
)

export const modelOf = (devType: string): Model | undefined => models.get(devType)

export const nameOf = ({ name, devType, withCode }: Model, language: string) =>
  withCode
    ? `${translate(name, language)} ${devType.replace('JD_', '')}`
    : translate(name, language)

/** Services that exist only as part of other products. */
const partsOfOthers: Partial<Record<string, TextKey>> = {
  33: 'lockCamera',
  38: 'device_curtain',
  39: 'device_curtain',
  48: 'repeater',
  56: 'device_add_translator',
  57: 'device_add_category_zenpad',
  58: 'device_add_translator',
  61: 'doorbell_gateway_use_1',
  62: 'doorbell_gateway_alarmclock',
  63: 'device_curtain',
  64: 'device_0_10v_home',
  65: 'device_0_10v_home',
  78: 'switch',
  89: 'home_magnet_remote',
}

/**
 * Display name of a service type: the name of the first model in the catalogue that has this
 * service.
 */
export function serviceName(svcId: string, language: string): string {
  const model = [...models.values()].find((each) => each.svcId === svcId)
  const name = model?.name ?? partsOfOthers[svcId]
  return name ? translate(name, language) : ''
}

export const iconOf = ({ devType, svcId }: Model) =>
  pictures.ofDevice(devType) || pictures.ofService(svcId)

/** Name of an additional service of a product. The lights of a wall panel are numbered. */
function partName({ svcId, name }: ServicePlan, language: string) {
  const [, number] = /( \d+)$/.exec(name ?? '') ?? []
  return number ? translate('panelLight', language) + number : serviceName(svcId, language)
}

/** Fixture from which a new device of this model is created when it joins a house. */
export function planOf(each: Model, language: string): DevicePlan {
  const { devType, svcId, ep, more } = each
  const name = nameOf(each, language)
  const plan: DevicePlan =
    svcId === '103' ? gatewayPlan(devType, name) : { svcId, devType, name, ep, more }
  return { ...plan, more: plan.more?.map((part) => ({ ...part, name: partName(part, language) })) }
}

/**
 * Whether devices of this model are connected through the cloud. The type codes of such devices are
 * longer than two letters. Gateways (103) have long type codes, too, but are added in another way.
 */
const reachesByCloud = ({ devType, svcId }: Model) => devType.length > 2 && svcId !== '103'

/**
 * Finds the model of a device that isn't in a house yet. The device's id begins with the type code
 * of the model, such as "XM01" in "XM0100101".
 */
export const boxedModel = (deviceId: string): Model | undefined =>
  [...models.values()].find(
    (each) => reachesByCloud(each) && deviceId.toUpperCase().startsWith(each.devType.toUpperCase()),
  )

/**
 * Finds a model that is connected through the cloud. Such a device can be bound to a house without
 * pairing.
 */
export function bindable(devType: string): Model | undefined {
  const found = modelOf(devType)
  return found && reachesByCloud(found) ? found : undefined
}
