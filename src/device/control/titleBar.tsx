/*
 * Draws a title with an optional subtitle between two optional slots for buttons, under a small
 * grip. It holds no state and handles no touches, so dragging by the grip has to be provided
 * around it. TitleButton sets its tint before spreading the props, so a caller can still pass
 * another tintColor.
 */
import { type ComponentProps, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { Colors, FittingText, PictureButton, Text } from '@/ui'

/** Icon button in a dark tint, whatever the colour of its image. */
export const TitleButton = (props: ComponentProps<typeof PictureButton>) => (
  <PictureButton tintColor={Colors.twoFsColor} {...props} />
)

interface TitleBarProps {
  title: string
  /**
   * Takes space from the title: with a subtitle the title gets one line, without it two.
   */
  subtitle?: string
  start?: ReactNode
  end?: ReactNode
}

/** Title bar of the control sheet, with a grip to drag the sheet down. */
export const TitleBar = ({ title, subtitle, start, end }: TitleBarProps) => (
  <View style={styles.bar}>
    <View style={styles.grip} />
    <View style={styles.row}>
      {start}
      <View style={styles.texts}>
        <FittingText role="heading" style={styles.title} numberOfLines={subtitle ? 1 : 2}>
          {title}
        </FittingText>
        {!!subtitle && (
          <Text style={styles.subtitle} numberOfLines={1}>
            {subtitle}
          </Text>
        )}
      </View>
      {end}
    </View>
  </View>
)

/**
 * The grip uses 8 + 5 = 13 of the 75, which leaves 62 for the row, enough for two title lines of
 * 24.
 */
const styles = StyleSheet.create({
  bar: { height: 75 },
  grip: {
    alignSelf: 'center',
    width: 40,
    height: 5,
    marginTop: 8,
    borderRadius: 3,
    backgroundColor: Colors.littleGray,
  },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  texts: { flex: 1, flexDirection: 'row', alignItems: 'baseline', gap: 8, paddingHorizontal: 12 },
  title: { flexShrink: 1, fontSize: 18, lineHeight: 24, fontWeight: '600' },
  subtitle: { maxWidth: '45%', color: Colors.threeFsColor, fontSize: 14 },
})
