import { type SvcRecord } from '@/app/store'
import { supportsCommands } from '@/app/store/record'

import { hasBinding } from '../../binding/binding'
import { endpoint, isOn, leadsTo, type CustomRow, type SettingRow } from '../settingRow'

import { BindingBlock } from './bindingBlock'

const block: CustomRow = {
  kind: 'custom',
  label: 'switch_band_device',
  shownIf: hasBinding,
  Content: BindingBlock,
}

export const deviceButton: SettingRow[] = [block]
export const sceneButton: SettingRow[] = [{ ...block, label: 'switch_band_scenes' }]

/**
 * Rows for switches that can be bound to each other. Some models can only be bound on the switches
 * themselves, not in the app, and don't report their binding: for these models, instructions are
 * shown instead of the binding.
 */
export const switchButton: SettingRow[] = [
  block,
  {
    kind: 'note',
    label: 'binding_switch_hint',
    paragraphs: ['binding_switch_device_set', 'binding_switch_hint_1', 'binding_switch_hint_2'],
    shownIf: (record) => !hasBinding(record) && isOn(10)(record),
  },
]

/**
 * True for buttons that can control several curtains. Their settings have a row that opens a
 * separate page with the bindings, instead of `block`.
 */
const hasList = (record: SvcRecord) => supportsCommands('6')(record)

export const curtainButton: SettingRow[] = [
  { ...block, shownIf: (record) => hasBinding(record) && !hasList(record) },
  leadsTo(
    'switch_band_device',
    'Svc3839_bindDev',
    (record) => ({ ...endpoint(record), devType: record.devType }),
    { offline: 'works', shownIf: (record) => hasBinding(record) && hasList(record) },
  ),
]
