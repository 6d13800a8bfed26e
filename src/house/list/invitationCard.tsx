/*
 * Draws the coloured card for an invitation to a house: title, time, message and a row of buttons.
 * It knows nothing about invitations as such: the caller supplies the finished message and the
 * action of each button. The banner above the house list uses the default colours and decoration,
 * while the screen with several invitations passes its own.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { DateUtil } from '@/app/utils/dateUtil'
import { isRTL, lan_str } from '@/i18n'
import { Colors, Height, ImageRegistry, Pressable, Radius, Space, Text, Type } from '@/ui'

interface CardButton {
  /**
   * Also serves as the React key of the button, so the labels on one card must differ.
   */
  label: string
  /**
   * Only colours the label red. What the press does is up to `onPress`.
   */
  isRefusal?: boolean
  onPress(): void
}

interface InvitationCardProps {
  /** Time of the invitation, as a Unix timestamp in seconds. */
  time: number | string
  message: string
  buttons: CardButton[]
  /**
   * The first colour is at the left edge and the second at the right, in right-to-left layouts
   * too, as the gradient uses fixed coordinates.
   */
  colors?: readonly [string, string]
  /**
   * Rendered before the texts, so it lies behind them. In a right-to-left layout `end: 0` moves it
   * to the left corner, and `mirrored` flips the picture to match.
   */
  decoration?: ImageSourcePropType
}

export const InvitationCard = ({
  time,
  message,
  buttons,
  colors = ['#1FB888', '#1B9FC4'],
  decoration = ImageRegistry.homeView.tile_bg_big_circle,
}: InvitationCardProps) => (
  <LinearGradient colors={colors} start={[0, 0]} end={[1, 0]} style={styles.card}>
    <Image source={decoration} style={[styles.decoration, isRTL && styles.mirrored]} />
    <View style={styles.line}>
      <Text role="heading" style={styles.title}>
        {lan_str('house_new_house_invite')}
      </Text>
      <Text style={styles.text}>{DateUtil.getDate(Number(time) * 1000)}</Text>
    </View>
    <Text style={styles.text} numberOfLines={3}>
      {message}
    </Text>
    <View style={styles.buttons}>
      {buttons.map(({ label, isRefusal, onPress }) => (
        <Pressable key={label} role="button" style={styles.button} onPress={onPress}>
          <Text style={[styles.label, isRefusal && styles.refusal]}>{label}</Text>
        </Pressable>
      ))}
    </View>
  </LinearGradient>
)

const styles = StyleSheet.create({
  card: {
    gap: Space.s,
    margin: Space.m,
    borderRadius: Radius.card,
    padding: Space.l,
    overflow: 'hidden',
  },
  decoration: { position: 'absolute', top: 0, end: 0, width: 110, height: 110 },
  mirrored: { transform: [{ scaleX: -1 }] },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  title: { ...Type.section, color: Colors.white },
  text: { ...Type.body, color: Colors.white },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: Space.m },
  button: {
    minWidth: 84,
    minHeight: Height.touch - 8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    paddingHorizontal: Space.m,
    backgroundColor: Colors.white,
  },
  label: { ...Type.body, fontWeight: '600', color: Colors.greenText },
  refusal: { color: Colors.red },
})
