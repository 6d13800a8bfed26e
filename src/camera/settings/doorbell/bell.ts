/*
 * Finds the stored record of a doorbell by device id, and derives from it what requests to the
 * doorbell need.
 */
import { useAppSelector, type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'

/** Doorbell with its id in the doorbell service. */
export interface Bell {
  id: string
  hasBattery: boolean
}

const WITH_BATTERY = '66'

export const hasBattery = (record: SvcRecord) => attribute(record, 4) === WITH_BATTERY

/**
 * Attribute 5 takes precedence as the id; the device id only stands in if that attribute is empty.
 */
export const bellOf = (record: SvcRecord): Bell => ({
  id: attribute(record, 5) || record.devId,
  hasBattery: hasBattery(record),
})

export const useDoorbellRecord = (devId: string) =>
  useAppSelector(({ devStore }) =>
    Object.values(devStore.sevmap).find((record) => record.devId === devId),
  )
