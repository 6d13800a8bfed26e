import { type HouseModeRow, type RoomInfo, type RootState, type SvcRecord } from '@/app/store'

/** The services that the design of the house has planned for such a device, and that none is yet. */
export function plannedFor(
  { zone, svcId }: SvcRecord,
  planned: HouseModeRow[],
  rooms: RoomInfo[],
): HouseModeRow[] {
  const room = rooms.findLast(({ zoneId }) => zoneId === zone)?.name ?? ''
  return planned.filter(
    (row) => row.roomName === room && row.svcId === svcId && String(row.setState) === '0',
  )
}

/** The design once one of its services has found its device. */
export const withSetUp = (planned: HouseModeRow[], done: HouseModeRow) =>
  planned.map((row) =>
    JSON.stringify(row) === JSON.stringify(done) ? { ...row, setState: '1' } : row,
  )

/** Whether the house in use follows its design; what is known may still be of another house. */
export const isInSetup = ({ appState, gwStore }: RootState) => {
  const { deviceId, roomProcess, devProcess, smartProcess } = appState.processStatus
  return (
    deviceId === gwStore.houseInfo.mainGwId && [roomProcess, devProcess, smartProcess].includes('0')
  )
}
