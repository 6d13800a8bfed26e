import { type SvcRecord } from '@/app/store'
import { type TileKind } from '@/app/utils/tileKinds'
import { lan_str, listText } from '@/i18n'

interface TileProposal {
  /** Chooses the picture of the preview; the gateway finds the kind by itself. */
  type: TileKind
  tileName: string
  /** The devices in words. */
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

/** What the chosen devices would make: one a tile of its own, several a tile that joins them. */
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
