import { SvcType, type SvcId } from '@/app/store/svcType'
import { type TextKey } from '@/i18n'

/**
 * State of a device that can trigger a task. For a threshold, `attrId` also determines the
 * direction: one id triggers above `attrValue`, another one below it.
 */
export interface Choice {
  text: TextKey
  /** Fills the placeholder in `text`. */
  name?: string
  attrId: string
  attrValue: string
}

interface Measured {
  text: TextKey
  /**
   * Grades that the device reports, such as those of air quality. The attribute's value is an index
   * into `names` that starts at 1.
   */
  grades?: { attrId: string; names: TextKey[] }
  /** Threshold, for conditions that the user enters as a number. */
  limit?: Limit
}

export interface Limit {
  above: string
  below: string
  low: number
  high: number
  start: number
  unit: string
  /** Measured quantity, named in the condition's text if the device measures more than one. */
  quantity?: TextKey
  /** Table that explains the values. */
  legend?: { title: TextKey; rows: [range: string, grade: TextKey][] }
}

export interface Conditions {
  choices?: Choice[]
  /**
   * There are only two choices. A stored "1" stands for the first, every other value for the
   * second, as older versions of the app have stored different values for it.
   */
  isBinary?: true
  /** Conditions that can't be selected any more, but are still used by older tasks. */
  legacyChoices?: Choice[]
  measured?: Measured[]
}

const choice = (attrId: string, attrValue: string, text: TextKey): Choice => ({
  text,
  attrId,
  attrValue,
})

const onOff: Conditions = {
  isBinary: true,
  choices: [choice('1', '1', 'device_is_opened'), choice('1', '0', 'device_is_closed')],
}
/** For doors, windows and valves, which are open or closed, not on or off. */
const openClosed: Conditions = {
  choices: [choice('1', '1', 'device_is_opened_2'), choice('1', '0', 'device_closed_2')],
}
const climate: Conditions = {
  isBinary: true,
  choices: [choice('1', '1', 'device_open'), choice('1', '0', 'device_close')],
}
const curtain: Conditions = {
  choices: [choice('1', '1', 'smart_pull_open'), choice('1', '2', 'smart_shut_down')],
  legacyChoices: [choice('1', '3', 'smart_stop')],
}
const armedChoices = [
  choice('2', '1', 'smart_device_fortify'),
  choice('2', '0', 'smart_device_disarm'),
]
const alarm = (text: TextKey, attrId = '1'): Conditions => ({
  isBinary: true,
  choices: [choice(attrId, '1', text), choice(attrId, '0', 'device_alarm')],
})
const exceeding = (text: TextKey): Conditions => ({
  measured: [{ text, grades: { attrId: '2', names: ['device_dv_normal', 'device_dv_exceeding'] } }],
})

const letters = [...'GHIJKLMNOPQRSTUVWXYZ', 'AA', 'BB', 'CC', 'DD', 'EE', 'FF', 'GG']
const pair = (attrId: number, on: TextKey, off: TextKey, name?: string): Choice[] => [
  { text: on, name, attrId: String(attrId), attrValue: '1' },
  { text: off, name, attrId: String(attrId), attrValue: '0' },
]
const remoteKeys = [
  ...(['a', 'b', 'c', 'd', 'e', 'f'] as const).flatMap((key, index) =>
    pair(5 + index, `device_audio_and_video_${key}_1`, `device_audio_and_video_${key}_2`),
  ),
  ...letters.flatMap((name, index) =>
    pair(11 + index, 'device_audio_and_video_open', 'device_audio_and_video_close', name),
  ),
  ...[...'ABCDEFGH'].flatMap((name, index) =>
    pair(38 + index, 'device_audio_and_video_add', 'device_audio_and_video_reduce', name),
  ),
]

/** Scenes of an AV controller with their codes; each controller supports some of them. */
export const avScenes = ['2', '3', '4', '5', '6', '9'].map((code, index) =>
  choice('2', code, `device_av_scene_${(index + 1) as 1 | 2 | 3 | 4 | 5 | 6}`),
)

const pollution = [1, 2, 3, 4, 5, 6].map((grade) => `device_pollution_${grade as 1}` as const)

/** Conditions that can trigger a routine, by service type. */
export const conditionTable: Partial<Record<SvcId, Conditions>> = {
  [SvcType.svcSwitch]: onOff,
  [SvcType.svcSocket]: onOff,
  [SvcType.svcDimmingBtn]: onOff,
  [SvcType.svcFreshAir]: onOff,
  [SvcType.svcExhaust]: onOff,
  [SvcType.svcFan]: onOff,
  [SvcType.svcWaterPump]: onOff,
  [SvcType.svcCircuitBreaker]: onOff,
  [SvcType.svcMechanicalHand]: openClosed,
  [SvcType.svcRangeHood]: onOff,
  [SvcType.svcAirConditioner]: climate,
  [SvcType.svcFreshAirController]: climate,
  [SvcType.svcFloorHeatingController]: climate,
  [SvcType.svcFanHeatingThermostat]: climate,
  [SvcType.svcCurtainMotor]: curtain,
  [SvcType.svcCurtainController]: curtain,
  [SvcType.svcCurtainMotorDevice]: curtain,
  [SvcType.svcSmokeDetector]: alarm('device_smoke'),
  [SvcType.svcGasDetector]: alarm('device_combustible_gas_leak'),
  [SvcType.svcWaterLeakDetector]: alarm('device_leaky'),
  [SvcType.svcEmergencyBtn]: alarm('device_emergency_button_alarm'),
  [SvcType.svcInputEndpoint]: alarm('device_button_alarms', '2'),
  [SvcType.svcLeCameraDevice]: { choices: [choice('10', '0', 'device_someone_passed')] },
  [SvcType.svcInfraredDetector]: {
    choices: [
      choice('1', '1', 'device_someone_passed'),
      choice('1', '0', 'smart_device_normal'),
      ...armedChoices,
    ],
  },
  [SvcType.svcDoorWindowDetector]: { choices: [...openClosed.choices!, ...armedChoices] },
  [SvcType.svcYiKangCamera]: {
    choices: [choice('2', '1', 'device_someone_passed'), choice('1', '1', 'smart_lock_doorbell')],
  },
  [SvcType.svcPresenceSensor]: {
    choices: [
      choice('5', '0', 'device_dx_no_one'),
      choice('5', '1', 'device_dx_have_one'),
      choice('4', '1', 'device_dx_big'),
      choice('4', '2', 'device_dx_medium'),
      choice('4', '3', 'device_dx_breathe'),
    ],
  },
  [SvcType.svcSceneBtn]: { choices: [choice('6', '1', 'smart_click_on')] },
  [SvcType.svcDoorbellBtn]: { choices: [choice('1', '1', 'device_doorbell_button_one')] },
  [SvcType.svcSmartLock]: { choices: [choice('6', '1', 'smartlock_ring_doorbell')] },
  [SvcType.svcAVController]: { choices: [...avScenes, ...remoteKeys] },
  [SvcType.svcTemperatureSensor]: {
    measured: [
      {
        text: 'device_temperature',
        limit: {
          above: '3',
          below: '4',
          low: 1,
          high: 60,
          start: 16,
          unit: '℃',
          quantity: 'device_temperature',
        },
      },
      {
        text: 'device_humidity',
        limit: {
          above: '5',
          below: '6',
          low: 5,
          high: 95,
          start: 50,
          unit: '%',
          quantity: 'device_humidity',
        },
      },
    ],
  },
  [SvcType.svcHumiditySensor]: {
    measured: [
      { text: 'device_air_quality_level', grades: { attrId: '9', names: pollution } },
      {
        text: 'device_dv_co3_grade_set',
        limit: {
          above: '10',
          below: '11',
          low: 0,
          high: 350,
          start: 10,
          unit: 'ug/m³',
          legend: {
            title: 'device_dv_aqi_grade',
            rows: [
              ['0-50', 'device_pollution_1'],
              ['51-100', 'device_pollution_2'],
              ['101-150', 'device_pollution_3'],
              ['151-200', 'device_pollution_4'],
              ['201-300', 'device_pollution_5'],
              ['>300', 'device_pollution_6'],
            ],
          },
        },
      },
    ],
  },
  [SvcType.svcLightSensor]: {
    measured: [
      {
        text: 'device_illumination',
        grades: {
          attrId: '2',
          names: ['device_illumination_3', 'device_illumination_2', 'device_illumination_1'],
        },
      },
      {
        text: 'device_dv_co3_grade_set',
        limit: {
          above: '3',
          below: '4',
          low: 0,
          high: 3000,
          start: 10,
          unit: 'Lux',
          legend: {
            title: 'device_dx_lux_grade',
            rows: [
              ['<500', 'device_illumination_1'],
              ['500-1500', 'device_illumination_2'],
              ['>1500', 'device_illumination_3'],
            ],
          },
        },
      },
    ],
  },
  [SvcType.svcCO2Detector]: {
    measured: [
      {
        text: 'device_dv_co2_grade',
        grades: {
          attrId: '2',
          names: ['device_pollution_1', 'device_pollution_2', 'device_air_low'],
        },
      },
      {
        text: 'device_dv_co3_grade_set',
        limit: {
          above: '3',
          below: '4',
          low: 0,
          high: 3000,
          start: 10,
          unit: 'ppm',
          legend: {
            title: 'device_dv_co2_grade_2',
            rows: [
              ['<1500', 'device_pollution_1'],
              ['1500-2500', 'device_dv_good'],
              ['>2500', 'device_air_low'],
            ],
          },
        },
      },
    ],
  },
  [SvcType.svcVOCDetector]: exceeding('device_dv_voc_grade'),
  [SvcType.svcFormaldehydeDetector]: exceeding('device_dv_hcho_grade'),
  [SvcType.svcNH3Detector]: exceeding('device_name_nh3class'),
  [SvcType.svcH2SDetector]: exceeding('device_name_h2sclass'),
}

/**
 * Conditions that can switch the security mode: fewer types than for routines, and any press of a
 * scene button counts.
 */
export const armingTable: Partial<Record<SvcId, Conditions>> = {
  [SvcType.svcSwitch]: onOff,
  [SvcType.svcSmartLock]: {},
  [SvcType.svcSceneBtn]: { choices: [choice('1', '1', 'home_security_triggered')] },
}
