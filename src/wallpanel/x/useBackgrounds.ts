import { answered, HttpClient } from '@/app/cloud'
import { useAnswer } from '@/ui'

/** Pictures for behind curtains: square ones, or those of the width of the panel. */
export const pictureKinds = { square: '1', wide: '2' } as const
export type PictureKind = keyof typeof pictureKinds

/** What the cloud offers of them; none until it answers, and none when it fails. */
export const useBackgrounds = (kind: PictureKind = 'wide'): string[] =>
  useAnswer(pictureKinds[kind], async (type) => {
    const path = `/iot/v7/device/curtain/background/image?type=${type}`
    const reply = await answered(HttpClient.get<{ images: { imageUrl: string }[] }>(path))
    return reply?.resultCode === 0 ? reply.data?.images?.map(({ imageUrl }) => imageUrl) : undefined
  }).answer ?? []
