import { Image, StyleSheet, View, type ViewProps } from 'react-native'

import { Colors, findPicture, Gradient } from '@/ui'

const GREEN = [Colors.home_default_end, Colors.home_defalut_start] as const

/** Room picture on a green gradient, used as the background of a card. */
export const RoomPicture = ({ icon, style }: { icon: string; style: ViewProps['style'] }) => (
  <View style={[styles.frame, style]}>
    <Gradient colours={GREEN} style={StyleSheet.absoluteFill} />
    <Image source={findPicture('houseImg', `icon_room_day_${icon}`)} style={styles.picture} />
  </View>
)

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  // The pictures have transparent edges, which the offsets push out of the frame. Only the edge at
  // the start stays inside, as background for the text.
  picture: {
    position: 'absolute',
    top: '-12.5%',
    end: -24,
    width: 'auto',
    height: '125%',
    aspectRatio: 1.5,
  },
})
