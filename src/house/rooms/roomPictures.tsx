import { StyleSheet, View } from 'react-native'

import { handBack } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Colors, Gradient, Page, Pressable, Radius, Space, Text, Type } from '@/ui'

import { pictureName, roomPictures } from './presets'
import { RoomPicture } from './roomPicture'

/**
 * Dark gradient behind the names, which would be unreadable on the bright windows and curtains in
 * the pictures.
 */
const SHADE = [Colors.black50, Colors.clear] as const

/** Selects the picture for a room's card. */
export const RoomPicturesView = () => (
  <Page title={lan_str('room_manage_default_image')} contentStyle={styles.grid}>
    {Object.keys(roomPictures).map((icon) => (
      <Pressable
        key={icon}
        role="button"
        style={[styles.place, styles.cell]}
        onPress={() => handBack('House_EditRoomView', { picked: icon })}
      >
        <RoomPicture icon={icon} style={StyleSheet.absoluteFill} />
        <Gradient isUpright colours={SHADE} style={styles.shade} />
        <Text style={styles.name}>{pictureName(icon)}</Text>
      </Pressable>
    ))}
    {/* Empty cell beside the last picture, which would otherwise stretch over the whole row. */}
    <View style={styles.place} />
  </Page>
)

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.m, padding: Space.m },
  place: { flexBasis: '45%', flexGrow: 1 },
  cell: {
    height: 112,
    padding: Space.m,
    borderRadius: Radius.card,
    overflow: 'hidden',
  },
  shade: { position: 'absolute', top: 0, start: 0, end: 0, height: 56 },
  name: {
    ...Type.body,
    color: Colors.white,
    fontWeight: '600',
    textShadowColor: 'rgba(0,0,0,0.5)',
    textShadowRadius: 4,
  },
})
