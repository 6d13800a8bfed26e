/*
 * Checks which template rows are offered for a device, using a small plan of two rooms whose names
 * are whole, cut or absent.
 */
import { rowsOf } from '@/app/gateway/houseDesign'
import { type HouseModeRow, type RoomInfo, type SvcRecord } from '@/app/store'

import { plannedFor, withSetUp } from './planned'

const row = (roomName: string, svcId: string, svcName: string, setState = '0') =>
  ({ roomName, svcId, svcName, setState }) as HouseModeRow
const planned = [
  row('Kitchen, ground floor', '1', 'Ceiling'),
  row('Kitchen, ground floor', '1', 'Counter', '1'),
  row('Kitchen, ground floor', '9', 'Kettle'),
  row('Hall', '1', 'Lamp'),
]
const rooms = [
  { zoneId: '1', name: 'Hall' },
  { zoneId: '2', name: 'Kitchen, ground floor' },
] as RoomInfo[]
const names = (rows: HouseModeRow[]) => rows.map(({ svcName }) => svcName)

test('the template offers planned services of the same room and type until they are set up', () => {
  const device = { zone: '2', svcId: '1' } as SvcRecord
  // Counter is already set up, Kettle has another type and Lamp is in the other room, which leaves
  // Ceiling.
  expect(names(plannedFor(device, planned, rooms))).toEqual(['Ceiling'])
  // Cut to 15 characters, the name is "Kitchen, ground", so equality fails and the row has to be
  // paired by `matchNames`.
  const cut = rooms.map((room) => ({ ...room, name: room.name.slice(0, 15) }))
  expect(names(plannedFor(device, planned, cut))).toEqual(['Ceiling'])
  // Marking Ceiling uses up the last open row of type 1 in the kitchen.
  expect(plannedFor(device, withSetUp(planned, planned[0]!), rooms)).toEqual([])
  expect(names(plannedFor({ ...device, zone: '1' }, planned, rooms))).toEqual(['Lamp'])
})

test('a template may leave out the name of a room', () => {
  const services = [{ endpoint: '1', svcId: '1', svcName: 'Lamp', svcIcon: '' }]
  const features = [{ houseFeatureId: '1', devType: '', devName: '', devIcon: '', services }]
  const template = { deviceId: 'G', houseId: '1', houseName: 'Villa' }
  const nameless = { roomId: '1', roomIconMark: '', features }
  const rows = rowsOf({ ...template, floors: [{ rooms: [nameless] }] }, [])
  // The room id and type agree with the device, but rooms are matched by name, so nothing is
  // offered.
  expect(plannedFor({ zone: '1', svcId: '1' } as SvcRecord, rows, rooms)).toEqual([])
})
