import { useRef, useState } from 'react'
import { Image, StyleSheet } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { PhotoSheet, type PhotoSource } from '@/mine/photos'
import {
  Button,
  Colors,
  HeaderButton,
  LoadError,
  Page,
  Pressable,
  Radius,
  Space,
  useBusy,
  type ModalControl,
} from '@/ui'

import { handBackPage } from './curtainSettings'
import { uploadOwnPicture } from './ownPicture'
import { useBackgrounds } from './useBackgrounds'

/** Selects the background of a curtain page: a picture from the cloud or the user's own. */
export function CurtainBackgroundView({ route: { params } }: ScreenProps<'ZuzezI_Curtain_BgSet'>) {
  const page = params.data.data
  const [chosen, choose] = useState(page.bg)
  const { pictures, hasFailed, refetch } = useBackgrounds()
  const sheet = useRef<ModalControl>(null)
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  const finish = (bg: string | undefined) => handBackPage(params, { ...page, bg })
  async function takeOwn(source: PhotoSource) {
    const url = await uploadOwnPicture(source, { width: 506, height: 300 })
    if (url) whenOnTop(() => finish(url))
  }

  return (
    <Page
      title={lan_str('lmx_screen_background')}
      contentStyle={styles.content}
      headerEnd={<HeaderButton label={lan_str('house_fulfill')} onPress={() => finish(chosen)} />}
      foot={
        <Button
          outlined
          busy={isBusy}
          label={lan_str('smart_customize')}
          onPress={() => sheet.current?.open()}
        />
      }
    >
      {hasFailed && !pictures.length && <LoadError onRetry={refetch} />}
      {pictures.map((url, index) => (
        <Pressable
          key={url}
          role="radio"
          aria-checked={url === chosen}
          aria-label={`${lan_str('lmx_screen_background')} ${index + 1}`}
          style={[styles.card, url === chosen && styles.chosen]}
          onPress={() => choose(url)}
        >
          <Image source={{ uri: url }} style={styles.picture} />
        </Pressable>
      ))}
      <PhotoSheet ref={sheet} onChoose={(source) => void run(() => takeOwn(source))} />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { gap: Space.m, padding: Space.xl },
  card: {
    borderRadius: Radius.tile,
    borderWidth: 2,
    borderColor: Colors.clear,
    overflow: 'hidden',
  },
  chosen: { borderColor: Colors.green },
  picture: { width: '100%', aspectRatio: 309 / 130 },
})
