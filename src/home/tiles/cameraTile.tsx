import { useDoorbells } from './doorbells'
import { HomeTile, type HomeTileProps } from './homeTile'

/**
 * Tile for cameras: a tap shows the live picture over the home screen. The tile also keeps the
 * online status of doorbells up to date.
 */
export function CameraTile(props: HomeTileProps) {
  useDoorbells(props.zoneId, props.tile)
  return <HomeTile {...props} />
}
