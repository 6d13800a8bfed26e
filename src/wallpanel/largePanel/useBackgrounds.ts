import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { useQuery } from '@/ui'

/** Formats of background pictures for curtains: square, or as wide as the panel. */
const pictureKinds = { square: '1', wide: '2' } as const
export type PictureKind = keyof typeof pictureKinds

async function loadBackgrounds(kind: PictureKind) {
  const path = `/iot/v7/device/curtain/background/image?type=${pictureKinds[kind]}`
  const data = await dataOrUndefined(HttpClient.get<{ images: { imageUrl?: string }[] }>(path))
  return data && (data.images ?? []).flatMap(({ imageUrl }) => imageUrl || [])
}

/** Background pictures from the cloud; empty while loading and after a failure. */
export function useBackgrounds(kind: PictureKind = 'wide') {
  const { data: pictures = [], hasFailed, refetch } = useQuery(kind, loadBackgrounds)
  return { pictures, hasFailed, refetch }
}
