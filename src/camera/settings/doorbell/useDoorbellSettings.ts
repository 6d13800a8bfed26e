import { useEffect, useMemo } from 'react'

import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { parseList } from '@/app/store/values'
import { awaitSleep, createQueue } from '@/app/utils/async'
import { type Send } from '@/device/settings/useChange'
import { TovikSDKEmitter } from '@/platform/bridge'
import { log } from '@/platform/log'
import { useQuery } from '@/ui'

import { bellOf, useDoorbellRecord } from './bell'
import { change, readSettings, type Setting, type Settings } from './settingsApi'

const MAINS = '52'
/**
 * Delays (ms) before the settings are read again if a change isn't visible yet, as doorbells may
 * take a moment to apply it.
 */
const APPLY_DELAYS = [2000, 3000]

/** Adds the settings to the record like attributes, so that setting rows can read them. */
const withSettings = (record: SvcRecord, settings: Settings): SvcRecord => ({
  ...record,
  ...Object.fromEntries(Object.entries(settings).map(([name, value]) => [`attrId${name}`, value])),
})

/**
 * Record of a doorbell with its settings added; `undefined` until the settings are loaded. The
 * settings are re-read after each change, as the doorbell may use another value than the one that
 * was sent.
 */
export function useDoorbellSettings(devId: string) {
  const record = useDoorbellRecord(devId)
  const bell = record && bellOf(record)
  const asked = useQuery(bell, readSettings)
  const { data: settings, setData, refetch } = asked
  const queue = useMemo(() => createQueue(), [])

  // Refetch when the doorbell service lists the doorbell. A doorbell without a battery may connect
  // late, and can't be reached before it is listed.
  const isListed = !!record && attribute(record, 4) === MAINS
  useEffect(() => {
    if (!isListed) return
    const events = TovikSDKEmitter.addListener('equesMessageResponse', ({ result }) => {
      const isOwn = ({ name }: { name?: unknown }) =>
        String(name).toLowerCase().startsWith(devId.toLowerCase())
      if (result.method === 'bdylist' && parseList<object>(result.bdylist).some(isOwn)) refetch()
    })
    return () => events.remove()
  }, [refetch, devId, isListed])

  const send: Send = ({ cmdId, cmdValue }) =>
    queue(async () => {
      if (!bell) return false
      const [setting, value] = [cmdId as Setting, String(cmdValue)]
      const isAccepted = await change(bell, setting, value).catch((error) => {
        log.warn(`${setting}: ${error}`)
        return true
      })
      const reread = () => readSettings(bell).catch(() => undefined)
      // Re-read with one retry: the change may have worked even after a timeout.
      let current = (await reread()) ?? (await reread())
      for (const delay of isAccepted ? APPLY_DELAYS : []) {
        if (!current || current[setting] === value) break
        await awaitSleep(delay)
        current = (await reread()) ?? current
      }
      setData(current)
      // The settings are unknown now: refetch them, so that the page shows an error if this request
      // fails as well.
      if (!current) refetch()
      return current?.[setting] === value
    })

  return {
    record: record && settings && withSettings(record, settings),
    /** State of the query for the settings; `undefined` if the doorbell was removed from the house. */
    asked: bell && asked,
    send,
  }
}
