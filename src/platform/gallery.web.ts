import { type ImageSourcePropType, type ImageURISource } from 'react-native'

/** Browsers have no album: pictures are saved as downloads. */
export const gallery = {
  maySave: async () => true,
  askToSave: async () => true,

  async save(picture: ImageSourcePropType, name: string): Promise<boolean> {
    const response = await fetch((picture as ImageURISource).uri ?? '')
    if (!response.ok) throw new Error(`the picture is not there: ${response.status}`)
    const link = document.createElement('a')
    link.href = URL.createObjectURL(await response.blob())
    link.download = name
    link.click()
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
    return true
  },
}
