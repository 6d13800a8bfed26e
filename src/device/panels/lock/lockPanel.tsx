/*
 * Combines the stored record of a lock with its latest reported event into one state, and derives
 * the picture, texts and colour from it. `useLock` listens for reports and tracks whether an
 * opening is in progress; `open` checks the state, then opens by passcode or remotely. A bolt
 * report can end the opening before the request itself returns.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useService } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str, listText } from '@/i18n'
import { TovikSDKEmitter, type AttrItem } from '@/platform/bridge'
import { Colors, Space, Text, Type, UI, useBusy, useTimer } from '@/ui'

import { isOnline } from '../../commands'
import { type LockPanelProps } from '../../panelProps'
import { openByPasscode, openRemotely, supportsRemoteOpening } from '../../lock/openLock'

import { PanelFrame } from '../panelFrame'

import { LockPicture } from './lockPicture'
import { LockHistory } from './lockHistory'
import {
  boltState,
  canOpen,
  appearanceOf,
  eventIn,
  stateOf,
  type LockDisplayState,
} from './lockState'

/**
 * Milliseconds for which 'released' is shown before the state of the record returns.
 */
const RELEASE_TIME = 2000

/**
 * The latest event that a lock has reported, and whether this phone is opening the lock at the
 * moment.
 */
function useLock(devId: string) {
  // `undefined` means that no event overrides the record.
  const [lastEvent, setLastEvent] = useState<LockDisplayState>()
  const [isOpening, setOpening] = useState(false)
  const release = useTimer()

  // An effect event sees current values without being a dependency, so the subscription isn't
  // renewed on each render.
  const onReport = useEffectEvent((item: AttrItem) => {
    const event = eventIn(item)
    // Attribute 1 is the bolt: once it reports, the opening is over.
    if (item.attrId === '1') setOpening(false)
    // Any newer state cancels the pending reset. Otherwise 'ajar', reported 1 second after
    // 'released', would be cleared 1 second later.
    if (item.attrId === '1' || event) release.stop()
    if (!event) return
    // A 'bolt' event has no state of its own; clearing the event lets the record show through.
    setLastEvent(event === 'bolt' ? undefined : event)
    if (event === 'released') release.start(() => setLastEvent(undefined), RELEASE_TIME)
  })
  useEffect(() => {
    const reports = TovikSDKEmitter.addListener('svc_attrsChangeCallback', (report) => {
      if (report.devId !== devId) return
      // One report can carry several attributes, also of other services. They are handled in
      // order, so the last lock event wins.
      report.attrsInfo.filter(({ svcId }) => svcId === SvcType.svcSmartLock).forEach(onReport)
    })
    return reports.remove
  }, [devId])

  return { lastEvent, isOpening, setOpening, clearLastEvent: () => setLastEvent(undefined) }
}

const askToOpen = () =>
  UI.confirm({ title: lan_str('house_hint'), bodyText: lan_str('device_lock_no_password') })

/** Panel of a door lock: its state, a tap to open it, and the latest messages. */
export function LockControlView({ devId, epNum, moreMessageClick }: LockPanelProps) {
  const record = useService(devId, epNum)
  const { lastEvent, isOpening, setOpening, clearLastEvent } = useLock(devId)
  // The event alone isn't enough: `stateOf` also checks the record, so an event that has ended
  // isn't shown.
  const state = stateOf(record, lastEvent)
  const { text, tip, isWarning, colour } = appearanceOf(state, record)

  const [, run] = useBusy()
  async function open() {
    // A tap does nothing if the lock is unknown or offline, if its state rules out opening, or if
    // an opening is in progress.
    if (!record || !isOnline(record) || !canOpen(state) || isOpening) return
    // Runs before the question below, so the event is cleared even if the user then declines.
    clearLastEvent()
    // Passed on as a callback, so the opening state doesn't begin while the user is still being
    // asked.
    const start = () => setOpening(true)
    if (!supportsRemoteOpening(record)) await openByPasscode(record, start)
    else if (await askToOpen()) await openRemotely(record, start)
    // Covers an attempt that ended without a bolt report; after such a report the value is already
    // false.
    setOpening(false)
  }

  // `isOpen` comes from the bolt in the record, not from `state`, so the picture can show the bolt
  // while an event sets the text. The label includes the tip only when it is a warning.
  return (
    <PanelFrame record={record}>
      <View style={styles.lock}>
        <LockPicture
          state={state}
          door={String(record?.attrId2)}
          isOpen={boltState(record) === 'unlocked'}
          isOpening={isOpening}
          label={listText([record?.svcName, lan_str(text), isWarning && tip && lan_str(tip)])}
          onPress={() => void run(open)}
        />
        <Text style={[styles.text, { color: colour }]}>{lan_str(text)}</Text>
        <Text style={[styles.tip, isWarning && styles.warning]}>{tip && lan_str(tip)}</Text>
      </View>
      <LockHistory devId={devId} epNum={epNum} onMore={moreMessageClick} />
    </PanelFrame>
  )
}

/**
 * The minimum height of `tip` keeps its line free when there is no tip, so the lock doesn't move
 * when one appears.
 */
const styles = StyleSheet.create({
  lock: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: Space.l },
  text: { ...Type.title, marginTop: Space.m, textAlign: 'center' },
  tip: { ...Type.body, minHeight: 20, marginTop: Space.xs, color: Colors.threeFsColor },
  warning: { color: Colors.red },
})
