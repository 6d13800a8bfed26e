import { type HouseModeRow, type HouseProcess, type RoomInfo, type SvcRecord } from '@/app/store'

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

/** Houses without a design have empty marks. */
export const isInSetup = ({ roomProcess, devProcess, smartProcess }: HouseProcess) =>
  [roomProcess, devProcess, smartProcess].includes('0')
