/*
 * Ties each lamp to the attribute its level is read from and to a command id.
 */
import { type SvcRecord } from '@/app/store'
import { wholeNumber } from '@/app/store/values'
import { clamp } from '@/ui/sliders/bounds'

/** Lamps inside a light, each with its own level from 0 to 100. */
export const channels = {
  warm: { label: 'device_light_set_hot', attribute: 'attrId9', cmdId: '16', color: '#FFDF83' },
  cool: { label: 'device_light_set_cool', attribute: 'attrId8', cmdId: '15', color: '#83ACFF' },
  white: { label: 'device_light_set_CLight', attribute: 'attrId8', cmdId: '15', color: '#83ACFF' },
} as const

/**
 * `cool` and `white` share their attribute and command, so both read the same level; only the
 * labels differ.
 */
export type Channel = keyof typeof channels

export const levelIn = (channel: Channel, record: SvcRecord | undefined) =>
  clamp(wholeNumber(record?.[channels[channel].attribute]), 0, 100)
