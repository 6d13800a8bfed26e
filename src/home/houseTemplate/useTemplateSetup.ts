import { useEffect, useRef, useState } from 'react'

import { showSetDeviceDoneMivoHouseDialog } from '@/app/notices/houseDialogs'
import { currentGatewayId } from '@/app/gateway/requests'
import { useAppSelector, useIsLoaded, useHouse } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { useTimer } from '@/ui'

import { createTemplateRooms, createTemplateTasks, reportStep } from './steps'

/**
 * Delay before a step starts (ms), since the house template may still be loading when the gateway's
 * data is complete.
 */
const START_DELAY = 3000

/**
 * Set-ups in progress, by gateway id. A card that is mounted again waits for the running set-up
 * instead of starting another one.
 */
const runningSetUps = new Map<string, Promise<boolean>>()

function oncePerGateway(gwId: string, work: () => Promise<boolean>) {
  const running = runningSetUps.get(gwId) ?? work().finally(() => runningSetUps.delete(gwId))
  runningSetUps.set(gwId, running)
  return running
}

/**
 * Creates the rooms of the house template and, once the step for adding devices is done, its
 * scenes, timers and routines. Returns the progress.
 */
export function useTemplateSetup() {
  const { mainGwId = '' } = useHouse()
  const rows = useAppSelector(({ gwStore }) => gwStore.houseModeMapList)
  const setUp = useAppSelector(({ gwStore }) => gwStore.configSvcSet.length)
  const added = useAppSelector(
    ({ devStore }) =>
      Object.values(devStore.sevmap).filter(({ svcId }) => svcId !== SvcType.svcGateway).length,
  )
  const { roomProcess, devProcess, smartProcess } = useAppSelector(
    ({ appState }) => appState.processStatus,
  )
  // Changes on every reconnect. The effect below then retries a step that the disconnect
  // interrupted.
  const link = useAppSelector(({ appState }) => appState.mqttState && appState.mqttAisle)
  const isLoaded = useIsLoaded(false, 'devices', 'floors', 'rooms')
  const timer = useTimer()
  const [attempt, setAttempt] = useState(0)

  const next = roomProcess !== '1' ? 'rooms' : devProcess === '1' && smartProcess !== '1' && 'tasks'
  const attemptKey = [mainGwId, next, link, attempt].join()
  const [failed, setFailed] = useState<string>()
  useEffect(() => {
    if (!next || !rows.length || !link || !isLoaded) return timer.stop()
    const make = next === 'rooms' ? () => createTemplateRooms(rows) : createTemplateTasks
    const step = next === 'rooms' ? 'roomProcess' : 'smartProcess'
    const work = async () => (await make()) && (await reportStep(step))
    timer.start(async () => {
      if (!(await oncePerGateway(mainGwId, work)) && currentGatewayId() === mainGwId)
        setFailed(attemptKey)
    }, START_DELAY)
  }, [mainGwId, next, rows, link, isLoaded, timer, attemptKey])

  const wasDialogShown = useRef(false)
  const areDevicesDone = devProcess !== '1' && rows.length > 0 && added >= rows.length
  useEffect(() => {
    if (!areDevicesDone || !setUp || setUp !== added || wasDialogShown.current) return
    wasDialogShown.current = true
    showSetDeviceDoneMivoHouseDialog()
  }, [added, areDevicesDone, setUp])

  return {
    planned: rows.length,
    added,
    setUp,
    roomProcess,
    devProcess,
    smartProcess,
    hasFailed: failed === attemptKey,
    again: () => setAttempt(attempt + 1),
  }
}
