import { useDoorbells } from './doorbells'
import { HomeTile, type HomeTileProps } from './homeTile'

/** Opens the picture of the room's camera over the home. */
export function CameraTile(props: HomeTileProps) {
  useDoorbells(props.zoneId, props.tile)
  return <HomeTile {...props} />
}
