import { useEffect, useMemo } from 'react'

import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { parseList } from '@/app/store/values'
import { createQueue } from '@/app/utils/async'
import { type Send } from '@/device/settings/useChange'
import { TovikSDKEmitter } from '@/platform/bridge'
import { log } from '@/platform/log'
import { useQuery } from '@/ui'

import { bellOf, useDoorbellRecord } from './bell'
import { change, readSettings, type Setting, type Settings } from './settingsApi'

const MAINS = '52'

/** The settings stand in the record like attributes, so that rows read them like those. */
const withSettings = (record: SvcRecord, settings: Settings): SvcRecord => ({
  ...record,
  ...Object.fromEntries(Object.entries(settings).map(([name, value]) => [`attrId${name}`, value])),
})

/**
 * A doorbell with what it says of its settings; no record before it has told. After each change it is
 * asked again: what it says then counts, whatever was sent.
 */
export function useDoorbellSettings(devId: string) {
  const record = useDoorbellRecord(devId)
  const bell = record && bellOf(record)
  const asked = useQuery(bell, readSettings)
  const { data: settings, setData, refetch } = asked
  const queue = useMemo(() => createQueue(), [])

  // One without a battery that joins its service late is only reachable once the list names it.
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
      await change(bell, setting, value).catch((error) => log.warn(`${setting}: ${error}`))
      const look = () => readSettings(bell).catch(() => undefined)
      // Without an answer it may have been done all the same.
      const now = (await look()) ?? (await look())
      setData(now)
      // Then nobody knows what it is set to: it is asked once more, and the page says so if that fails.
      if (!now) refetch()
      return now?.[setting] === value
    })

  return {
    record: record && settings && withSettings(record, settings),
    /** Nothing is asked of a doorbell that is gone. */
    asked: bell && asked,
    send,
  }
}
