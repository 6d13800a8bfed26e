import { lazy, Suspense } from 'react'
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native'

import { Colors, LoadError, Space, useQuery } from '@/ui'

const CodePicture = lazy(async () => ({
  default: (await import('@/platform/codePicture')).CodePicture,
}))

const SIZE = 240

/**
 * QR code that the user holds in front of a new device. `ask` gets the code from the maker's
 * library, either as a text or as a finished picture.
 */
export function DeviceCode({ ask }: { ask(): Promise<string> }) {
  const { data, hasFailed, refetch } = useQuery('code', ask)
  if (hasFailed) return <LoadError onRetry={refetch} />
  return (
    <View role="img" style={styles.code}>
      {!data ? (
        <ActivityIndicator size="large" color={Colors.green} />
      ) : data.startsWith('data:') ? (
        <Image source={{ uri: data }} style={styles.picture} resizeMode="contain" />
      ) : (
        <Suspense>
          <CodePicture text={data} size={SIZE} />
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
