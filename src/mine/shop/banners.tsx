import { useEffect, useRef, useState } from 'react'
import { Image, ScrollView, StyleSheet, View } from 'react-native'

import { Directed, ImageRegistry, Radius, Space, useFrame } from '@/ui'

const SLIDE_DURATION = 5000
const HEIGHT = 150 / 345

/** Carousel that moves on by itself or by swiping, and starts again after the last picture. */
export function Banners() {
  const { banner01, banner02, banner03 } = ImageRegistry.JDStore
  const banners = [banner01, banner02, banner03]
  const width = useFrame().width - 2 * Space.l
  const scroller = useRef<ScrollView>(null)
  const [shown, setShown] = useState(0)

  // Repeats the first picture at the end: when this copy is reached, the list jumps back to the
  // start without a visible change.
  const slides = [...banners, banner01]
  useEffect(() => {
    const isEnd = shown === banners.length
    const timer = setTimeout(
      () => {
        if (isEnd) scroller.current?.scrollTo({ x: 0, animated: false })
        else scroller.current?.scrollTo({ x: (shown + 1) * width, animated: true })
      },
      isEnd ? 50 : SLIDE_DURATION,
    )
    return () => clearTimeout(timer)
  }, [banners.length, shown, width])

  return (
    <Directed to="ltr" style={[styles.frame, { width, height: width * HEIGHT }]}>
      <ScrollView
        ref={scroller}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent: { contentOffset } }) => {
          const place = contentOffset.x / width
          if (Math.abs(place - Math.round(place)) < 0.01) setShown(Math.round(place))
        }}
      >
        {slides.map((picture, index) => (
          <View key={index} style={{ width }}>
            <Image source={picture} style={{ width, height: width * HEIGHT }} />
          </View>
        ))}
      </ScrollView>
    </Directed>
  )
}

const styles = StyleSheet.create({
  frame: { alignSelf: 'center', borderRadius: Radius.tile, overflow: 'hidden' },
})
