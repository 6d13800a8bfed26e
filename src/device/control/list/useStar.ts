import { changeFeatures, NO_ANSWER } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { parseJson } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { type FeatureAttr } from '@/platform/bridge'
import { UI, useDoubleTapGuard, useOptimisticValue } from '@/ui'

import { showRequestFailed } from '../../commands'

const ONE_FAVOURITE_ONLY = -10043

/** Tiles with this number or a higher one are custom tiles, created by the user. */
const FIRST_OWN_TILE = 1000

export interface StarredTile {
  /** Number of the tile; undefined if the sheet was opened without one. */
  tile?: number
  zoneId: string
}

const isYes = (value: unknown) => value === true || Number(value) === 1

const tileSetOf = ({ tileSet }: SvcRecord) => parseJson<Record<string, unknown>>(tileSet) ?? {}

const isOwn = ({ tile = 0 }: StarredTile) => tile >= FIRST_OWN_TILE
const keyOf = ({ zoneId, tile }: StarredTile) => `${zoneId}_${tile}`

/** True if the tile on the home screen includes this device. */
export function isStarred(record: SvcRecord, tile: StarredTile): boolean {
  if (!isOwn(tile)) return isYes(record.shortcut)
  const shown = tileSetOf(record)[keyOf(tile)]
  return shown === undefined || isYes(shown)
}

/**
 * Change that toggles the star: default tiles use the device's `shortcut` flag, custom tiles an
 * entry in its `tileSet`.
 */
export function starChange(record: SvcRecord, tile: StarredTile): FeatureAttr {
  const next = !isStarred(record, tile)
  const feature = { endpoint: record.ep, featureId: '8' }
  if (!isOwn(tile)) return { ...feature, attrId: '9', attrValue: next ? 1 : 0 }
  const attrValue = JSON.stringify({ ...tileSetOf(record), [keyOf(tile)]: next })
  return { ...feature, attrId: '13', attrValue }
}

/**
 * Star of a device. Not optimistic: the star only changes once the device's record in the store has
 * changed.
 */
export function useStar(record: SvcRecord, tile: StarredTile) {
  const isOn = isStarred(record, tile)
  const isRepeatedTap = useDoubleTapGuard()
  const [, set, isLoading] = useOptimisticValue(isOn, async () => {
    const change = starChange(record, tile)
    const [{ status }] = await changeFeatures(record.devId, change)
    if (status === ONE_FAVOURITE_ONLY && change.attrId === '9')
      UI.Toast(lan_str('home_one_favorite_only'), 3000, false, 'bottom')
    if (status === NO_ANSWER) showRequestFailed()
    return status === 0
  })
  return { isOn, isLoading, toggle: () => void (isRepeatedTap() || isLoading || set(!isOn)) }
}
