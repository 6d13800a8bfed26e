import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { useQuery } from '@/ui'

/** Pictures for behind curtains: square ones, or those of the width of the panel. */
const pictureKinds = { square: '1', wide: '2' } as const
export type PictureKind = keyof typeof pictureKinds

async function loadBackgrounds(kind: PictureKind) {
  const path = `/iot/v7/device/curtain/background/image?type=${pictureKinds[kind]}`
  const data = await dataOrUndefined(HttpClient.get<{ images: { imageUrl: string }[] }>(path))
  return data?.images?.map(({ imageUrl }) => imageUrl)
}

/** What the cloud offers of them; none until it answers, and none when it fails. */
export function useBackgrounds(kind: PictureKind = 'wide') {
  const { data: pictures = [], hasFailed, refetch } = useQuery(kind, loadBackgrounds)
  return { pictures, hasFailed, again: refetch }
}
