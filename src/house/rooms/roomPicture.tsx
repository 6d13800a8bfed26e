import { Image, StyleSheet, View, type ViewProps } from 'react-native'

import { Colors, findPicture, Gradient } from '@/ui'

const GREEN = [Colors.home_default_end, Colors.home_defalut_start] as const

/** A room's picture on the green of its card; lies behind its siblings where it is stretched over all. */
export const RoomPicture = ({ icon, style }: { icon: string; style: ViewProps['style'] }) => (
  <View style={[styles.frame, style]}>
    <Gradient colours={GREEN} style={StyleSheet.absoluteFill} />
    <Image source={findPicture('houseImg', `icon_room_day_${icon}`)} style={styles.picture} />
  </View>
)

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  // Pictures fade on all sides: only the one that lines begin on may show it.
  picture: {
    position: 'absolute',
    top: '-12.5%',
    end: -24,
    width: 'auto',
    height: '125%',
    aspectRatio: 1.5,
  },
})
