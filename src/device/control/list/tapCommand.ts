import { type SvcRecord } from '@/app/store'

import { type PanelCommand } from '../useDeviceCommand'

type Switching = (record: SvcRecord) => PanelCommand

const onOff: Switching = ({ attrId1 }) => ({ cmdId: attrId1 === '1' ? '2' : '1' })
const power: Switching = ({ attrId1 }) => ({ cmdId: '1', cmdValue: attrId1 === '1' ? '0' : '1' })
const arming: Switching = ({ attrId2 }) => ({ cmdId: '1', cmdValue: attrId2 === '1' ? '0' : '1' })

const types: [Switching, string][] = [
  [onOff, '1 30 26 9 34 35 36 37 40 41 42 4 47 52 53 85 86'],
  [power, '3 5 75 76'],
  [arming, '6 7'],
]
const table = new Map(types.flatMap(([how, ids]) => ids.split(' ').map((id) => [id, how] as const)))

/** What a tap on a device's row sends; nothing for devices that only report. */
export const tapCommand = (record: SvcRecord) => table.get(record.svcId)?.(record)
