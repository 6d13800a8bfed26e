/*
 * Takes and selects pictures in a browser through a file input, and returns them as JPEG. `ask`
 * yields the files; each is decoded, then `drawn` paints the wanted part onto a canvas and hands
 * back that canvas with an object URL. Single photos are cropped to a frame, while attachments
 * keep the whole picture and also carry it as Base64. A cancelled dialog leads to undefined or an
 * empty list.
 */
import { type Attachment, type Photo, type PhotoFrame } from './photos'

const square: PhotoFrame = { width: 300, height: 300 }
const MAX_SIDE = 1600

interface Part {
  x: number
  y: number
  width: number
  height: number
}

/** Crops and scales a picture, and converts it to JPEG. */
async function drawn(picture: ImageBitmap, part: Part, scale: number, quality: number) {
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(part.width * scale)
  canvas.height = Math.round(part.height * scale)
  const context = canvas.getContext('2d')
  if (!context) throw new Error('the picture could not be drawn')
  // White background, as JPEG has no transparency.
  context.fillStyle = '#fff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  const { x, y, width, height } = part
  context.drawImage(picture, x, y, width, height, 0, 0, canvas.width, canvas.height)
  const content = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, 'image/jpeg', quality),
  )
  if (!content) throw new Error('the picture could not be read')
  return { canvas, path: URL.createObjectURL(content) }
}

/** Crops a picture to its centre; on phones the user selects the area. */
async function framed(file: Blob, frame: PhotoFrame): Promise<Photo> {
  const picture = await createImageBitmap(file)
  // The larger ratio makes the picture cover the frame, so no empty border remains. Example: 1200
  // × 900 in a 300 × 300 frame gives a scale of 1/3, a part of 900 × 900, and x = 150, y = 0.
  const scale = Math.max(frame.width / picture.width, frame.height / picture.height)
  const [width, height] = [frame.width / scale, frame.height / scale]
  const [x, y] = [(picture.width - width) / 2, (picture.height - height) / 2]
  const { path } = await drawn(picture, { x, y, width, height }, scale, 0.9)
  return { path, mime: 'image/jpeg', time: Date.now() }
}

async function attachment(file: Blob): Promise<Attachment> {
  const picture = await createImageBitmap(file)
  const { width, height } = picture
  // Limits the longer side to 1600 pixels and never enlarges: 4000 × 3000 is scaled by 0.4 to 1600
  // × 1200, while 800 × 600 keeps its size.
  const scale = Math.min(1, MAX_SIDE / Math.max(width, height))
  const { canvas, path } = await drawn(picture, { x: 0, y: 0, width, height }, scale, 0.4)
  // A data URL has its header before the comma and the Base64 content after it; `image` holds only
  // the content.
  return { path, image: canvas.toDataURL('image/jpeg', 0.4).split(',')[1] ?? '' }
}

interface PickOptions {
  /**
   * Which camera takes the picture: front ("user") or back ("environment"). If undefined, the user
   * selects a file instead.
   */
  capture?: 'user' | 'environment'
  most?: number
}

const ask = ({ capture, most = 1 }: PickOptions = {}) =>
  new Promise<File[]>((resolve) => {
    const input = document.createElement('input')
    input.type = 'file'
    input.accept = 'image/*'
    input.multiple = most > 1
    if (capture) input.setAttribute('capture', capture)
    input.oncancel = () => resolve([])
    // The input itself can't limit the number of files, so surplus ones are dropped here.
    input.onchange = () => resolve(Array.from(input.files ?? []).slice(0, most))
    input.click()
  })

async function photo(frame: PhotoFrame, options?: PickOptions) {
  const [file] = await ask(options)
  return file && framed(file, frame)
}

const attachments = async (options: PickOptions) =>
  Promise.all((await ask(options)).map(attachment))

export const photos = {
  mayUseCamera: async () => true,
  askForCamera: async () => true,
  take: (frame = square) => photo(frame, { capture: 'user' }),
  choose: (frame = square) => photo(frame),
  takeAttachment: () => attachments({ capture: 'environment' }),
  chooseAttachments: (most: number) => attachments({ most }),
}
