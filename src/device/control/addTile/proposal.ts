import { type SvcRecord } from '@/app/store'
import { type TileKind } from '@/app/utils/tileKinds'
import { lan_str, listText } from '@/i18n'

interface TileProposal {
  /**
   * Kind of tile, which selects the picture of the preview. Not sent to the gateway, as the gateway
   * determines the kind itself.
   */
  type: TileKind
  tileName: string
  /** Names of the devices, as one text. */
  svcNames: string
  isCombinate: boolean
}

const moodLights = ['26', '52', '53']

function typeOf(codes: string[]): TileKind {
  if (codes.includes('12')) return 2
  if (codes.includes('9')) return 9
  const isMood = codes.length > 1 && codes.some((code) => moodLights.includes(code))
  return isMood && !codes.includes('1') ? 26 : 1
}

/**
 * Preview of the tile that the selected devices would get: one device gets its own tile, several
 * share one.
 */
export function getCreateTileType(chosen: SvcRecord[], customName: string): TileProposal {
  const names = chosen.map(({ svcName = '' }) => svcName)
  const isCombinate = chosen.length > 1
  return {
    type: typeOf(chosen.map(({ svcId }) => svcId)),
    tileName: isCombinate
      ? customName.trim() || lan_str('home_new_shortcut_list')
      : (names[0] ?? ''),
    svcNames: listText(names.map((name) => `{${name}}`)),
    isCombinate,
  }
}
