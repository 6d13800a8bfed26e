import { useDoorbells } from './doorbells'
import { HomeTile, type HomeTileProps } from './homeTile'

/**
 * Tile that shows the live picture of a camera over the home screen. It also updates which
 * doorbells are online.
 */
export function CameraTile(props: HomeTileProps) {
  useDoorbells(props.zoneId, props.tile)
  return <HomeTile {...props} />
}
