import { SvcType } from '../../src/app/store/svcType'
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
const lockCamera = { more: [{ svcId: SvcType.svcLockCamera, ep: 3, favourite: false }] }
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
      model('Aa', SvcType.svcSwitch, 'switch'),
      model('Da', SvcType.svcDimmingBtn, 'device_0_10v_home'),
      model('Db', SvcType.svcColorLight, 'device_0_10v_light_color'),
      model('Dc', SvcType.svcWarmLight, 'device_0_10v_thermostat'),
      model('Dd', SvcType.svcWarmLightController, 'zuzezi_ambient_light'),
      model('De', SvcType.svcColorLightController, 'zuzezi_ambient_light', { withCode: true }),
      model('Ac', SvcType.svcCircuitBreaker, 'device_air_switch'),
      model('Hb', SvcType.svcSceneBtn, 'device_mode_scenes'),
      model('Ha', SvcType.svcDualControlBtn, 'device_mode_band'),
      model('Hd', SvcType.svcCentralControlBtn, 'device_switch_group'),
      model('Ad', SvcType.svcFreshAir, 'home_magnet_centilation'),
      model('Ae', SvcType.svcExhaust, 'home_magnet_exhaust'),
      model('Af', SvcType.svcFan, 'home_magnet_fan'),
      model('Ag', SvcType.svcWaterPump, 'home_magnet_water_pump'),
    ],
  },
  {
    categoryKey: 4,
    name: 'device_socket',
    models: [
      model('Ba', SvcType.svcSocket, 'device_socket'),
      model('Bd', SvcType.svcTV, 'home_magnet_tv'),
      model('Be', SvcType.svcWaterHeater, 'home_magnet_water_heater'),
      model('Bf', SvcType.svcElectricKettle, 'home_magnet_kettle'),
    ],
  },
  {
    categoryKey: 5,
    name: 'device_curtain',
    models: [
      model('Ca', SvcType.svcCurtainMotor, 'device_curtain'),
      model('Cb', SvcType.svcCurtainController, 'zuzezi_curtain_cloth'),
      model('Cc', SvcType.svcCurtainMotorDevice, 'zuzezi_curtain_4', { zigbee3: true }),
    ],
  },
  {
    categoryKey: 1,
    name: 'device_smartlock',
    models: [
      model('Bb', SvcType.svcSmartLock, 'device_smartlock'),
      model('Bn', SvcType.svcSmartLock, 'visual_intelligent_lock', lockCamera),
      model('Bc', SvcType.svcSmartLock, 'visual_intelligent_lock', {
        ...lockCamera,
        withCode: true,
      }),
    ],
  },
  {
    categoryKey: 8,
    name: 'device_security',
    models: [
      model('Ea', SvcType.svcInfraredDetector, 'device_mini_device_name'),
      model('Eb', SvcType.svcDoorWindowDetector, 'message_contact_sensor'),
      model('Fg', SvcType.svcPresenceSensor, 'presence', { zigbee3: true }),
      model('Ee', SvcType.svcSmokeDetector, 'doorbell_gateway_use_2'),
      model('Ed', SvcType.svcGasDetector, 'doorbell_gateway_use_3'),
      model('Ec', SvcType.svcWaterLeakDetector, 'doorbell_gateway_use_4'),
      model('Ef', SvcType.svcEmergencyBtn, 'device_emergency_button'),
      model('Eg', SvcType.svcInputEndpoint, 'message_contact_sensor', { withCode: true }),
      model('Eh', SvcType.svcSoundLightAlarm, 'camera_kx64_siren'),
      model('Ei', SvcType.svcMechanicalHand, 'device_manipulator'),
      model('Hc', SvcType.svcDoorbellBtn, 'device_doorbell_button_name'),
      model('Kd', SvcType.svcDoorbell, 'doorbell_gateway_use_1', { withCode: true }),
    ],
  },
  {
    categoryKey: 7,
    name: 'device_air_quality',
    models: [
      model('Fa', SvcType.svcTemperatureSensor, 'device_temperature'),
      model('Fb', SvcType.svcLightSensor, 'device_illumination'),
      model('Fc', SvcType.svcHumiditySensor, 'weather_air_quality'),
      model('Fd', SvcType.svcCO2Detector, 'device_dv_co2_grade'),
      model('Fe', SvcType.svcVOCDetector, 'device_dv_voc_grade'),
      model('Fj', SvcType.svcFormaldehydeDetector, 'device_dv_hcho_grade'),
      model('Fh', SvcType.svcNH3Detector, 'device_name_nh3class'),
      model('Fi', SvcType.svcH2SDetector, 'device_name_h2sclass'),
    ],
  },
  {
    categoryKey: 6,
    name: 'device_details_ac',
    models: [
      model('Ga', SvcType.svcAirConditioner, 'device_details_ac'),
      model('Gb', SvcType.svcFreshAirController, 'device_82_air_supply', { withCode: true }),
      model('Gc', SvcType.svcFloorHeatingController, 'device_floorheat_home_name'),
      model('Gd', SvcType.svcAmericanThermostat, 'device_name_hint'),
      model('Ge', SvcType.svcFanHeatingThermostat, 'device_82_type_heat'),
    ],
  },
  {
    categoryKey: 9,
    name: 'device_lock_camera',
    models: [
      model('KX61', SvcType.svcLeCameraDevice, 'device_ai_camera', scanned),
      model('KX62', SvcType.svcLeCameraDevice, 'device_kx62_name_outdoor_camera', scanned),
      model('KX63', SvcType.svcLeCameraDevice, 'camera_kx63_name', scanned),
      model('KX64', SvcType.svcLeCameraDevice, 'camera_kx63_name', { ...scanned, withCode: true }),
      model('XM01', SvcType.svcXiongmaiCamera, 'device_lock_camera', {
        ...scanned,
        withCode: true,
      }),
      model('XM02', SvcType.svcXiongmaiCamera, 'device_lock_camera', {
        ...scanned,
        withCode: true,
      }),
      model('ykmy', SvcType.svcYiKangCamera, 'doorbell_gateway_use_1'),
      model('DHEM01', SvcType.svcDoorPhone, 'device_add_category_quorel', scanned),
    ],
  },
  {
    categoryKey: 10,
    name: 'device_add_category_audiovisual',
    models: [
      model('Ka', SvcType.svcBackgroundMusic, 'scene_music'),
      model('HSB8', SvcType.svcBackgroundMusicB8, 'scene_music', { ...scanned, withCode: true }),
      model('Kc', SvcType.svcAVController, 'device_av_scene_2'),
    ],
  },
  {
    categoryKey: 12,
    name: 'device_add_category_remote_control',
    models: [
      model('IF02', SvcType.svcInfraredCodeLibrary, 'device_wifi_infrared_transponder', blaster),
      model('YK01', SvcType.svcInfraredCodeLibrary, 'device_wifi_infrared_transponder', {
        ...blaster,
        withCode: true,
      }),
      model('PE', SvcType.svcOutputEndpoint, 'device_add_translator'),
      model('Jd', SvcType.svcClothesRack, 'device_name_drying_rack'),
    ],
  },
  {
    categoryKey: 13,
    name: 'device_add_home_appliances',
    models: [
      model('Ja', SvcType.svcAirPurifierDevice, 'device_air_purifier'),
      model('Jb', SvcType.svcRobotVacuum, 'device_sweeping_home'),
      model('Jc', SvcType.svcRangeHood, 'device_range_hood'),
      model('JD_AC', SvcType.svcAirConditioner, 'device_details_ac', { withCode: true }),
      model('JD_AP', SvcType.svcAirPurifierDevice, 'device_air_purifier', { withCode: true }),
      model('JD_RV', SvcType.svcRobotVacuum, 'device_sweeping_home', { withCode: true }),
    ],
  },
  {
    categoryKey: 2,
    name: 'house_gateway',
    models: [
      model('gwq41', SvcType.svcGateway, 'device_name_gwq41', scanned),
      model('gwq42', SvcType.svcGateway, 'device_name_gwq42', scanned),
      model('gwq43', SvcType.svcGateway, 'device_name_gwq43', scanned),
      model('gwq44', SvcType.svcGateway, 'device_name_gwq44', scanned),
      model('gwq45', SvcType.svcGateway, 'device_name_gwq45', scanned),
      model('gwq47', SvcType.svcGateway, 'device_gwq47_name', scanned),
      model('gwq48', SvcType.svcGateway, 'device_name_lumeo_s', scanned),
      model('gwq49', SvcType.svcGateway, 'device_name_lumeo_x', scanned),
      model('gw_virtual', SvcType.svcGateway, 'device_mivo_experience_house', scanned),
    ],
  },
  {
    categoryKey: 11,
    name: 'device_other',
    models: [model('HUE', SvcType.svcBridge, 'lightBridge')],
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
  [SvcType.svcLockCamera]: 'lockCamera',
  [SvcType.svcMagnetCurtainOpen]: 'device_curtain',
  [SvcType.svcMagnetCurtainClose]: 'device_curtain',
  [SvcType.svcRepeater]: 'repeater',
  [SvcType.svcSerialTranslator]: 'device_add_translator',
  [SvcType.svcSmartScreen]: 'device_add_category_zenpad',
  [SvcType.svcSerialTranslatorConfig]: 'device_add_translator',
  [SvcType.svcFancyBell]: 'doorbell_gateway_use_1',
  [SvcType.svcAlarmClock]: 'doorbell_gateway_alarmclock',
  [SvcType.svcCurtainBinding]: 'device_curtain',
  [SvcType.svcDimmingBinding]: 'device_0_10v_home',
  [SvcType.svcWarmLightBinding]: 'device_0_10v_home',
  [SvcType.svcBindingBtn]: 'switch',
  [SvcType.svcTVRemote]: 'home_magnet_remote',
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
    svcId === SvcType.svcGateway ? gatewayPlan(devType, name) : { svcId, devType, name, ep, more }
  return { ...plan, more: plan.more?.map((part) => ({ ...part, name: partName(part, language) })) }
}

/**
 * Whether devices of this model are connected through the cloud. The type codes of such devices are
 * longer than two letters. Gateways (103) have long type codes, too, but are added in another way.
 */
const reachesByCloud = ({ devType, svcId }: Model) =>
  devType.length > 2 && svcId !== SvcType.svcGateway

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
