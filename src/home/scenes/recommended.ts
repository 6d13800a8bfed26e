import { type SceneInfo } from '@/app/store'

import { parseTime } from '../clock'

const MAX_SCENES = 4
const NO_PRIORITY = 999

const numberOf = ({ num }: SceneInfo) => Number(num) || 0

/**
 * Whether the scene is suggested at this minute of the day. Start and end are included, the time
 * span may cross midnight, and "00:00" to "00:00" is all day.
 */
function isSuggestedAt({ startRecomm, endRecomm }: SceneInfo, minute: number) {
  const start = parseTime(startRecomm)
  const end = parseTime(endRecomm)
  if (start === undefined || end === undefined) return false
  if (start + end === 0) return true
  return start <= end ? minute >= start && minute <= end : minute >= start || minute <= end
}

const priorityOf = ({ priority }: SceneInfo) =>
  Number(priority ?? -1) === -1 ? NO_PRIORITY : Number(priority)

/** Scenes to suggest: the favourites, or if there are none, those that suit the time of day. */
export function getRecommScenelist(
  scenes: SceneInfo[],
  minute: number,
  userId: string | undefined,
): SceneInfo[] {
  const favourites = scenes
    .filter(({ favorites }) => String(favorites) === '1')
    .slice(0, MAX_SCENES)
  if (favourites.length) return favourites.sort((a, b) => numberOf(a) - numberOf(b))
  return scenes
    .filter((scene) => isSuggestedAt(scene, minute))
    .filter((scene) => String(scene.personal) === '0' || scene.userId === userId)
    .sort((a, b) => priorityOf(a) - priorityOf(b) || numberOf(a) - numberOf(b))
    .slice(0, MAX_SCENES)
}
