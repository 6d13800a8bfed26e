import { type CurtainPage, type DevicePage } from '../records'

import { isSingle } from './categories'

/*
 * Curtain pages of a large panel: a cloth (opaque) with a gauze (sheer) behind it, or a single
 * curtain.
 */

const none: DevicePage = { devId: '', ep: 0 }

export const curtainsOf = (page: CurtainPage): (DevicePage | undefined)[] => {
  const { devId0, ep0, devId1, ep1 = 0 } = page
  const cloth = devId0 ? { devId: devId0, ep: ep0 } : undefined
  const gauze = devId1 ? { devId: devId1, ep: ep1 } : undefined
  return isSingle(page) ? [cloth] : [cloth, gauze]
}

export function withCurtains(page: CurtainPage, curtains: (DevicePage | undefined)[]): CurtainPage {
  const [cloth = none, gauze = none] = curtains
  const { devId1: _, ep1: __, ...rest } = page
  const first = { ...rest, devId0: cloth.devId, ep0: cloth.ep }
  return isSingle(page) ? first : { ...first, devId1: gauze.devId, ep1: gauze.ep }
}

export const withCurtain = (page: CurtainPage, slot: number, curtain: DevicePage | undefined) =>
  withCurtains(
    page,
    [0, 1].map((part) => (part === slot ? curtain : curtainsOf(page)[part])),
  )

/**
 * Swaps the two curtains of a page, the cloth (opaque) and the gauze (sheer). A single curtain
 * stays as it is.
 */
export const withSwappedCurtains = (page: CurtainPage) =>
  withCurtains(page, curtainsOf(page).reverse())

/**
 * Changes the curtain type. If the new type has room for one curtain only, the cloth (opaque)
 * stays, or the gauze (sheer) if there is no cloth.
 */
export function withType(page: CurtainPage, type: string): CurtainPage {
  const changed = { ...page, type }
  const curtains = curtainsOf(page)
  return withCurtains(changed, isSingle(changed) ? curtains.filter(Boolean) : curtains)
}
