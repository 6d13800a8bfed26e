/*
 * Shows the pictures chosen for a feedback as tiles and lets the user remove them or add more from
 * the camera or the album. The parent owns the list: the component reads `pictures` and reports a
 * change through `onChange`, as a function of the list before it. Adding goes from the plus tile
 * through the camera permission and `PhotoSheet` to `add`, which lets the sheet close before it
 * opens the camera or the album.
 */
import { useRef } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { awaitSleep } from '@/app/utils/async'
import { lan_str } from '@/i18n'
import { log } from '@/platform/log'
import { photos, type Attachment } from '@/platform/photos'
import {
  Colors,
  ImageRegistry,
  PictureButton,
  Pressable,
  Radius,
  Space,
  type ModalControl,
} from '@/ui'

import { PhotoSheet, type PhotoSource } from '../photos/photoSheet'
import { requestCameraAccess } from '../photos/photoSource'

const MOST = 3
/** Delay in ms: a phone can't open the camera or the album while a sheet is still closing. */
const SHEET_CLOSE_DELAY = 500

interface PicturesProps {
  pictures: Attachment[]
  /**
   * Takes a function instead of a finished list, because `add` ends long after the render that
   * started it, and the `pictures` it captured may be out of date by then.
   */
  onChange(change: (before: Attachment[]) => Attachment[]): void
}

/** Selected pictures, up to three, with a button to add one. */
export function Pictures({ pictures, onChange }: PicturesProps) {
  const sheet = useRef<ModalControl>(null)

  async function add(source: PhotoSource) {
    await awaitSleep(SHEET_CLOSE_DELAY)
    try {
      const added =
        source === 'camera'
          ? await photos.takeAttachment()
          : await photos.chooseAttachments(MOST - pictures.length)
      // Applies the limit again to the current list: with 2 pictures the album is asked for 1, but
      // if the list has grown to 3 in the meantime, the new one is cut off.
      onChange((before) => [...before, ...added].slice(0, MOST))
    } catch (error) {
      // A failure leaves the list as it was.
      log.warn(`picture from the ${source}: ${error}`)
    }
  }

  return (
    <View style={styles.cells}>
      {pictures.map((picture, index) => (
        <View key={picture.path}>
          <Image source={{ uri: picture.path }} style={styles.cell} />
          <PictureButton
            label={`${lan_str('device_reset')} ${index + 1}`}
            picture={ImageRegistry.common.common_icon_lmx_del}
            size={20}
            style={styles.remove}
            onPress={() => onChange((before) => before.filter((one) => one !== picture))}
          />
        </View>
      ))}
      {pictures.length < MOST && (
        <Pressable
          role="button"
          aria-label={lan_str('device_lock_image')}
          style={[styles.cell, styles.add]}
          onPress={() => void requestCameraAccess().then((may) => may && sheet.current?.open())}
        >
          <Image source={ImageRegistry.common.common_icon_add} style={styles.plus} />
        </Pressable>
      )}
      <PhotoSheet ref={sheet} onChoose={(source) => void add(source)} />
    </View>
  )
}

const styles = StyleSheet.create({
  cells: { flexDirection: 'row', gap: Space.l, padding: Space.l },
  cell: { width: 84, height: 84, borderRadius: Radius.tile },
  add: { alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.grayBgColor },
  plus: { width: 28, height: 28 },
  remove: { position: 'absolute', top: -18, end: -18 },
})
