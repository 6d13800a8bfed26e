import { type ReactNode } from 'react'
import { ImageBackground, StyleSheet, View } from 'react-native'

import { Directed, ImageRegistry, Radius } from '@/ui'

import { layoutOf } from './layouts'

interface PanelFaceProps {
  size: number
  /** Layout of the page. If `undefined`, the panel's screen is shown without cells. */
  type?: string
  renderCell?(cell: number): ReactNode
  children?: ReactNode
}

/** Picture of a small wall panel, with a page on its square screen. */
export const PanelFace = ({ size, type = '', renderCell, children }: PanelFaceProps) => (
  <ImageBackground
    source={ImageRegistry.deviceIcon.icon_lumeo_bg}
    style={[styles.panel, { width: size, height: size }]}
    imageStyle={styles.picture}
  >
    {/* Always left to right, as on the panel itself. */}
    <Directed to="ltr" style={styles.screen}>
      {layoutOf(type)?.spots.map(([x, y, width, height], index) => (
        <View
          key={index}
          style={[
            styles.spot,
            {
              start: `${(x / 6) * 100}%`,
              top: `${(y / 6) * 100}%`,
              width: `${(width / 6) * 100}%`,
              height: `${(height / 6) * 100}%`,
            },
          ]}
        >
          {renderCell?.(index + 1)}
        </View>
      ))}
      {children}
    </Directed>
  </ImageBackground>
)

const styles = StyleSheet.create({
  panel: { padding: '2.5%', borderRadius: Radius.card, overflow: 'hidden' },
  picture: { borderRadius: Radius.card },
  screen: { flex: 1 },
  spot: { position: 'absolute', padding: 3 },
})
