import { lazy, Suspense } from 'react'
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native'

import { Colors, NoAnswer, Space, useAnswer } from '@/ui'

const CodePicture = lazy(async () => ({
  default: (await import('@/platform/codePicture')).CodePicture,
}))

const SIZE = 240

/** A code to be held in front of a new device: its text, or the picture that its maker has drawn. */
export function DeviceCode({ ask }: { ask(): Promise<string> }) {
  const { answer, hasFailed, again } = useAnswer('code', ask)
  if (hasFailed) return <NoAnswer onRetry={again} />
  return (
    <View role="img" style={styles.code}>
      {!answer ? (
        <ActivityIndicator size="large" color={Colors.green} />
      ) : answer.startsWith('data:') ? (
        <Image source={{ uri: answer }} style={styles.picture} resizeMode="contain" />
      ) : (
        <Suspense>
          <CodePicture text={answer} size={SIZE} />
        </Suspense>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  code: {
    width: SIZE + 2 * Space.m,
    height: SIZE + 2 * Space.m,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
  picture: { width: SIZE, height: SIZE },
})
