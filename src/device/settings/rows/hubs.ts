/*
 * Declares setting rows as data for hubs and panels: a row holds its label, its conditions, and
 * callbacks that turn a record into route params or a command.
 */
import { type SvcRecord } from '@/app/store'

import { openPanelPages } from '../../openPanelPages'
import { endpoint, leadsTo, toggle, type SettingRow } from '../settingRow'

const withType = (record: SvcRecord) => ({ ...endpoint(record), devType: record.devType })

export const repeater: SettingRow[] = [
  leadsTo('binding_switch_hint', 'Svc_48_Instructions', () => undefined, { offline: 'works' }),
]

export const lightBridge: SettingRow[] = [
  leadsTo('device_add', 'Device_Add_Device', ({ devId, ep, svcId }) => ({ svcId, devId, ep }), {
    offline: 'works',
  }),
]

export const groupButton: SettingRow[] = [
  leadsTo('switch_band_device', 'Svc_77_Binding', withType, { offline: 'works' }),
]

export const panelMusic: SettingRow[] = [toggle('music_b8_msp', 5, '5', { endpoint: 1 })]

const homeSetting = ({ devId, ep }: SvcRecord) => ({ viewType: 'homeSetting', devId, epNum: ep })

/**
 * These two tests can't both hold for one record, so a wall panel gets at most one of the two rows
 * that share a label. Any other devType gets neither.
 */
const isLarge = ({ devType }: SvcRecord) => devType === 'gwq49'
const isSmall = ({ devType }: SvcRecord) => ['gwq48', 'LMV7031'].includes(devType)

export const wallPanel: SettingRow[] = [
  leadsTo('vudavo_screen_management', 'ZuzezI_SettingNew', homeSetting, { shownIf: isLarge }),
  { kind: 'page', label: 'vudavo_screen_management', shownIf: isSmall, open: openPanelPages },
]
