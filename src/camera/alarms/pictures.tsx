/*
 * Lays the pictures side by side in a horizontally paging scroll view, each as large as the
 * measured area. All pages share one zoom state: while a picture is zoomed, paging is off and the
 * page numbers are hidden.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { Space, Text, Type } from '@/ui'

import { ZoomablePicture } from './zoomablePicture'

interface PicturesProps {
  uris: string[]
  /** Camera name, for the screen reader. */
  name?: string
}

/** Zoomable pictures, one per page. */
export function Pictures({ uris, name = '' }: PicturesProps) {
  // Stays zero until the first layout, and nothing is rendered until then. Each picture must be
  // exactly as wide as the scroll view, or the pages would stop between two pictures.
  const [size, setSize] = useState({ width: 0, height: 0 })
  const [isZoomed, setZoomed] = useState(false)
  return (
    <View style={styles.fill} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
      {size.width > 0 && (
        <ScrollView
          horizontal
          pagingEnabled
          scrollEnabled={!isZoomed}
          showsHorizontalScrollIndicator={false}
        >
          {uris.map((uri, index) => (
            <View key={index}>
              <ZoomablePicture
                uri={uri}
                label={`${name} ${index + 1}/${uris.length}`}
                width={size.width}
                height={size.height}
                isZoomed={isZoomed}
                onZoom={setZoomed}
              />
              {uris.length > 1 && !isZoomed && (
                <Text style={styles.place}>{`${index + 1}/${uris.length}`}</Text>
              )}
            </View>
          ))}
        </ScrollView>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  place: { ...Type.hint, position: 'absolute', alignSelf: 'center', bottom: Space.xl },
})
