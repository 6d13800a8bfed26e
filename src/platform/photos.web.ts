import { type Photo } from './photos'

const SIZE = 300

/** Cuts the middle of a picture out, as phones let their users do by hand. */
async function squared(file: Blob): Promise<Photo> {
  const picture = await createImageBitmap(file)
  const side = Math.min(picture.width, picture.height)
  const canvas = document.createElement('canvas')
  canvas.width = SIZE
  canvas.height = SIZE
  const [x, y] = [(picture.width - side) / 2, (picture.height - side) / 2]
  const context = canvas.getContext('2d')
  if (!context) throw new Error('the picture could not be drawn')
  // A photo has no clear parts.
  context.fillStyle = '#fff'
  context.fillRect(0, 0, SIZE, SIZE)
  context.drawImage(picture, x, y, side, side, 0, 0, SIZE, SIZE)
  const content = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, 'image/jpeg', 0.9),
  )
  if (!content) throw new Error('the picture could not be read')
  return { path: URL.createObjectURL(content), mime: 'image/jpeg', time: Date.now() }
}

function ask(capture?: string) {
  return new Promise<Photo | undefined>((resolve, reject) => {
    const input = document.createElement('input')
    input.type = 'file'
    input.accept = 'image/*'
    if (capture) input.setAttribute('capture', capture)
    input.oncancel = () => resolve(undefined)
    input.onchange = () => {
      const file = input.files?.[0]
      if (file) squared(file).then(resolve, reject)
      else resolve(undefined)
    }
    input.click()
  })
}

export const photos = {
  mayUseCamera: async () => true,
  take: () => ask('user'),
  choose: () => ask(),
}
