import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'

/**
 * Ids of the attributes that report power (W) and energy (Wh), and the command that requests new
 * readings.
 */
interface Meter {
  power: number
  energy: number
  refresh?: { svcId: string; cmdId: string }
  /**
   * Ignore a reading if the record doesn't also contain its range of allowed values
   * (`attrId<N>Range`).
   */
  needsRange?: boolean
}

const meters: Record<string, Meter> = {
  [SvcType.svcSwitch]: {
    power: 4,
    energy: 5,
    refresh: { svcId: SvcType.svcSwitch, cmdId: '6' },
    needsRange: true,
  },
  [SvcType.svcCircuitBreaker]: {
    power: 2,
    energy: 3,
    refresh: { svcId: SvcType.svcCircuitBreaker, cmdId: '8' },
    needsRange: true,
  },
}

const socketMeter: Meter = {
  power: 2,
  energy: 3,
  refresh: { svcId: SvcType.svcSocket, cmdId: '7' },
}

export const meterOf = ({ svcId }: SvcRecord, isSocket: boolean) =>
  isSocket ? socketMeter : meters[svcId]

function reading(record: SvcRecord, attribute: number, needsRange = false) {
  const value = record[`attrId${attribute}`]
  const isKnown = !needsRange || record[`attrId${attribute}Range`] !== undefined
  return value === undefined || !isKnown ? undefined : String(value)
}

const kilowattHours = (wattHours: string) =>
  wattHours === '' ? 'N/A' : `${(parseInt(wattHours, 10) || 0) / 1000} kW.h`

/** Texts for power and energy; empty if the device doesn't measure them. */
export function readingsOf(record: SvcRecord, isSocket: boolean) {
  const meter = meterOf(record, isSocket)
  const watts = meter && reading(record, meter.power, meter.needsRange)
  const wattHours = meter && reading(record, meter.energy, meter.needsRange)
  const powerText = () => {
    if (!isSocket && record.state === '0') return '--'
    if (watts === undefined) return ''
    if (watts === '') return 'N/A'
    return record.attrId1 === '0' ? '0 W' : `${watts} W`
  }
  return {
    power: powerText(),
    energy: wattHours === undefined ? '' : kilowattHours(wattHours),
  }
}
