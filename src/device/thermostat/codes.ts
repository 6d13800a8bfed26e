import { lan_str, type TextKey } from '@/i18n'

/*
 * Converts the installation settings of a thermostat to and from the digits in its commands and
 * reports.
 */

export interface Installation {
  /** An ordinary heating system, or a heat pump. */
  type: 'ordinary' | 'pump'
  source: 'electric' | 'fuel'
  /** Number of the selected entry in `stagesOf[type]`, from 1. */
  stages: number
}

export const types: Record<Installation['type'], TextKey> = {
  ordinary: 'jd_grease_pump_mode_ordinary',
  pump: 'device_82_type_heat',
}

export const sources: Record<Installation['source'], TextKey> = {
  electric: 'device_82_way_electricity',
  fuel: 'device_82_way_fuel',
}

export const stagesOf: Record<Installation['type'], TextKey[]> = {
  ordinary: [
    'device_82_mode_1',
    'device_82_mode_2',
    'device_82_mode_3',
    'device_82_mode_4',
    'device_82_mode_5',
    'device_82_mode_6',
  ],
  pump: ['device_82_mode_7', 'device_82_mode_8', 'device_82_mode_9', 'device_82_mode_10'],
}

const first = { ordinary: { electric: 1, fuel: 2 }, pump: { electric: 3, fuel: 4 } }

export const installationCode = ({ type, source, stages }: Installation) =>
  `${first[type][source]}${stages}`

/**
 * Options for the hysteresis of each stage: by how many degrees the temperature may deviate before
 * the stage starts.
 */
export const differentials: { title: TextKey; values: string[] }[] = [
  {
    title: 'device_82_return_1',
    values: ['0.2', '0.5', '0.8', '1', '1.2', '1.5', '1.8', '2'],
  },
  { title: 'device_82_return_2', values: ['1', '1.5', '2', '2.5', '3'] },
  { title: 'device_82_return_3', values: ['2.5', '3', '3.5', '4', '4.5', '5'] },
]

/**
 * Hysteresis of a stage in a report such as "01030205". Stages are numbered from 0. The report
 * starts with two digits that belong to no stage, followed by two digits for each stage.
 */
export function differentialOf(report: unknown, stage: number): string {
  const [, position] = /^(?:..){4}$/.test(String(report))
    ? (/^0(\d)/.exec(String(report).slice(2 * stage + 2)) ?? [])
    : []
  return differentials[stage]?.values[Number(position) - 1] ?? ''
}

/** Command value that sets the hysteresis of a stage. Stages are numbered from 0. */
export const differentialCode = (stage: number, value: string) =>
  `${stage + 2}${differentials[stage]!.values.indexOf(value) + 1}`

export const differentialText = (value: string) => value || lan_str('device_details_not_set')
