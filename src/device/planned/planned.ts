import { matchNames } from '@/app/saving/matchNames'
import { type HouseModeRow, type RoomInfo, type RootState, type SvcRecord } from '@/app/store'

/**
 * Services that the house template plans for the room and type of this device, and that aren't set
 * up yet. A template lists the services of a new house by room, with their names and icons.
 */
export function plannedFor(
  { zone, svcId }: SvcRecord,
  planned: HouseModeRow[],
  rooms: RoomInfo[],
): HouseModeRow[] {
  const room = rooms.findLast(({ zoneId }) => zoneId === zone)
  // The gateway may have cut the name of the planned room.
  const matches = matchNames(
    planned.map(({ roomName }) => roomName),
    rooms,
  )
  const isInRoom = ({ roomName }: HouseModeRow) =>
    roomName === (room?.name ?? '') || (!!room && matches.get(roomName) === room)
  return planned.filter(
    (row) => isInRoom(row) && row.svcId === svcId && String(row.setState) === '0',
  )
}

/** Returns the house template with the service `done` marked as set up. */
export const withSetUp = (planned: HouseModeRow[], done: HouseModeRow) =>
  planned.map((row) =>
    JSON.stringify(row) === JSON.stringify(done) ? { ...row, setState: '1' } : row,
  )

/**
 * True while the current house is being set up from its template. The ids are compared, as the
 * stored progress may be that of another house.
 */
export const isInSetup = ({ appState, gwStore }: RootState) => {
  const { deviceId, roomProcess, devProcess, smartProcess } = appState.processStatus
  return (
    deviceId === gwStore.houseInfo.mainGwId && [roomProcess, devProcess, smartProcess].includes('0')
  )
}
