/*
 * Shows one of two promotional pictures, chosen by the app's language, above a button that saves
 * it as an image in the phone's album. A press runs `savePicture` through `useBusy`, and the
 * button is disabled and dimmed while that is under way. Saving asks for the permission first,
 * then stores the picture, then confirms with a toast.
 */
import { Image, Pressable, StyleSheet, type ImageSourcePropType } from 'react-native'

import { useAppSelector } from '@/app/store'
import { explainPermission } from '@/app/utils/explainPermission'
import { lan_str } from '@/i18n'
import { gallery } from '@/platform/gallery'
import { log } from '@/platform/log'
import { Colors, ImageRegistry, Page, Radius, Space, Text, Type, UI, useBusy, useFrame } from '@/ui'

/**
 * Height for each unit of width: a picture 363 wide is 427 high, and one 330 wide is about 388
 * high.
 */
const RATIO = 427 / 363

/**
 * Ends without a message if the permission isn't granted. An error while saving is only logged,
 * and a false result shows no toast, so the toast appears only after a reported success.
 */
async function savePicture(picture: ImageSourcePropType) {
  if (!(await explainPermission(gallery.maySave))) return
  try {
    const isSaved = await gallery.save(picture, `${Date.now()}.png`)
    if (isSaved) UI.Toast(lan_str('ai_camera_snapshot_hint'), 3000, false, 'center')
  } catch (error) {
    log.warn(`picture for the album: ${error}`)
  }
}

/** Page with a picture that advertises the app. The user can save the picture and send it to friends. */
export function AppShareView() {
  const isChinese = useAppSelector(({ appState }) => appState.curLanguage === 'cn')
  const [isBusy, run] = useBusy()
  // Fills the space between the two margins on narrow frames, but stops growing at 363.
  const width = Math.min(363, useFrame().width - 2 * Space.m)
  const { app_share_cn, app_share_other, app_share_download } = ImageRegistry.mine
  const picture = isChinese ? app_share_cn : app_share_other

  return (
    <Page
      title={lan_str('app_share')}
      contentStyle={styles.content}
      foot={
        <Pressable
          role="button"
          disabled={isBusy}
          style={({ pressed }) => [styles.save, (pressed || isBusy) && styles.pressed]}
          onPress={() => void run(() => savePicture(picture))}
        >
          <Image source={app_share_download} style={styles.icon} />
          <Text style={styles.label}>{lan_str('app_share_download')}</Text>
        </Pressable>
      }
    >
      <Image
        source={picture}
        aria-label={lan_str('app_share')}
        style={[styles.picture, { width, height: width * RATIO }]}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingTop: Space.l },
  picture: { borderRadius: Radius.card },
  save: { alignSelf: 'center', alignItems: 'center', gap: Space.s, padding: Space.s },
  pressed: { opacity: 0.6 },
  icon: { width: 40, height: 40 },
  label: { ...Type.body, color: Colors.threeFsColor },
})
