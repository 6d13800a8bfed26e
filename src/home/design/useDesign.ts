import { useEffect, useRef } from 'react'

import { showSetDeviceDoneMivoHouseDialog } from '@/app/notices/houseDialogs'
import { useAppSelector, useHouse } from '@/app/store'
import { useTimer } from '@/ui'

import { createPlannedRooms, createPlannedTasks, reportStep } from './steps'

/** The home is read first. */
const START = 3000

/** Gateways that are being set up, whether their card is shown or not. */
const underWay = new Set<string>()

async function once(gwId: string, work: () => Promise<void>) {
  if (underWay.has(gwId)) return
  underWay.add(gwId)
  await work().finally(() => underWay.delete(gwId))
}

/** Does by itself what the design leaves to no one, and tells how many devices are there. */
export function useDesign() {
  const { mainGwId = '' } = useHouse()
  const rows = useAppSelector(({ gwStore }) => gwStore.houseModeMapList)
  const setUp = useAppSelector(({ gwStore }) => gwStore.configSvcSet.length)
  const added = useAppSelector(
    ({ devStore }) => Object.values(devStore.sevmap).filter(({ svcId }) => svcId !== '103').length,
  )
  const { roomProcess, devProcess, smartProcess } = useAppSelector(
    ({ appState }) => appState.processStatus,
  )
  // What a lost link cut short begins anew with the next one.
  const link = useAppSelector(({ appState }) => appState.mqttState && appState.mqttAisle)
  const timer = useTimer()

  const next = roomProcess !== '1' ? 'rooms' : devProcess === '1' && smartProcess !== '1' && 'tasks'
  useEffect(() => {
    if (!next || !rows.length || !link) return
    const make = next === 'rooms' ? () => createPlannedRooms(rows) : createPlannedTasks
    const step = next === 'rooms' ? 'roomProcess' : 'smartProcess'
    timer.start(
      () => void once(mainGwId, async () => void ((await make()) && (await reportStep(step)))),
      START,
    )
  }, [mainGwId, next, rows, link, timer])

  const isAsked = useRef(false)
  const areDevicesDone = devProcess !== '1' && rows.length > 0 && added >= rows.length
  useEffect(() => {
    if (!areDevicesDone || !setUp || setUp !== added || isAsked.current) return
    isAsked.current = true
    showSetDeviceDoneMivoHouseDialog()
  }, [added, areDevicesDone, setUp])

  return { planned: rows.length, added, setUp, roomProcess, devProcess, smartProcess }
}
