import { changeFeatures, NO_ANSWER } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { parseJson } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { type FeatureAttr } from '@/platform/bridge'
import { UI, useDoubleTapGuard, useOptimisticValue } from '@/ui'

import { showRequestFailed } from '../../commands'

const ONE_FAVOURITE_ONLY = -10043

/** From this number on, a tile is one of the user's own. */
const FIRST_OWN_TILE = 1000

export interface StarredTile {
  /** The tile's stored number; none when the sheet was opened without a tile. */
  tile?: number
  zoneId: string
}

const isYes = (value: unknown) => value === true || Number(value) === 1

const tileSetOf = ({ tileSet }: SvcRecord) => parseJson<Record<string, unknown>>(tileSet) ?? {}

const isOwn = ({ tile = 0 }: StarredTile) => tile >= FIRST_OWN_TILE
const keyOf = ({ zoneId, tile }: StarredTile) => `${zoneId}_${tile}`

/** Whether the tile itself shows this device. */
export function isStarred(record: SvcRecord, tile: StarredTile): boolean {
  if (!isOwn(tile)) return isYes(record.shortcut)
  const shown = tileSetOf(record)[keyOf(tile)]
  return shown === undefined || isYes(shown)
}

/** What turns the star over: a kind's tile by the device's shortcut, an own tile by its list. */
export function starChange(record: SvcRecord, tile: StarredTile): FeatureAttr {
  const next = !isStarred(record, tile)
  const feature = { endpoint: record.ep, featureId: '8' }
  if (!isOwn(tile)) return { ...feature, attrId: '9', attrValue: next ? 1 : 0 }
  const attrValue = JSON.stringify({ ...tileSetOf(record), [keyOf(tile)]: next })
  return { ...feature, attrId: '13', attrValue }
}

/** The star of a row: it turns when the device's record says so. */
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
