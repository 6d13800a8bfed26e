import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { listText } from '@/i18n'
import { Colors, Picture, Pressable, Text } from '@/ui'

import { pictureOf } from '../../pictureOf'

import { brightnessOf, getStateDes } from './serviceState'

interface ServiceCardProps {
  record: SvcRecord
  busy: boolean
  /** Text such as "Opening", which replaces the state while the device moves. */
  movement?: string
  /** If omitted, the card can't be pressed and only shows the state. */
  onPress?(): void
  /** Elements at the end of the card. */
  children?: ReactNode
}

/** Card with the name and state of a device; highlighted while the device is on. */
export function ServiceCard({ record, busy, movement, onPress, children }: ServiceCardProps) {
  const { svcName: name = '', svcIcon } = record
  const isOffline = record.state === '0'
  const state = getStateDes(record)
  const isLit = !!state.isActive && !isOffline
  const text = (!isOffline && movement) || state.text
  const brightness = brightnessOf(record)

  return (
    <View style={[styles.card, isLit && styles.lit]}>
      <Pressable
        role="button"
        aria-label={listText([name, text])}
        aria-busy={busy}
        disabled={!onPress}
        style={styles.main}
        onPress={onPress}
      >
        <Picture
          source={pictureOf(svcIcon)}
          style={[styles.icon, !isLit && styles.dim, busy && styles.waiting]}
          resizeMode="contain"
        />
        <View style={styles.texts}>
          <Text style={styles.name} numberOfLines={1}>
            {name}
          </Text>
          <Text style={[styles.state, isOffline && styles.offline]} numberOfLines={1}>
            {text}
          </Text>
        </View>
        {state.sign && !isOffline && <Picture source={state.sign} style={styles.sign} />}
      </Pressable>
      {children}
      {brightness > 0 && (
        <View
          style={[styles.brightness, isLit && styles.shining, { width: `${brightness * 100}%` }]}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    flexDirection: 'row',
    borderRadius: 12,
    backgroundColor: Colors.grayBgColor,
    overflow: 'hidden',
  },
  lit: { backgroundColor: Colors.white, boxShadow: '0 2px 10px rgba(0,0,0,0.12)' },
  main: {
    flex: 1,
    minHeight: 68,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingStart: 14,
  },
  icon: { width: 36, height: 36 },
  dim: { opacity: 0.6 },
  waiting: { opacity: 0.2 },
  // Keeps the name next to the icon, even if it is written in the other direction, such as an
  // Arabic name in the English app.
  texts: { flex: 1, alignItems: 'flex-start' },
  name: { fontSize: 16, lineHeight: 21, fontWeight: '500' },
  state: { marginTop: 2, color: Colors.threeFsColor, fontSize: 13, lineHeight: 17 },
  offline: { color: Colors.red },
  sign: { width: 20, height: 20 },
  brightness: {
    position: 'absolute',
    start: 0,
    bottom: 0,
    height: 2,
    backgroundColor: Colors.fiveFsColor,
  },
  shining: { backgroundColor: Colors.green },
})
