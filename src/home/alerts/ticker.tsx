/*
 * Shows unread alarms in a strip of one line, fed by `useAlerts` and scrolled by
 * `VerticalMarquee`. The strip has three states: not loaded yet (dashes), loaded but empty (a text
 * that says so) and filled (the marquee). In the first two its icons are dimmed. Its accessibility
 * label joins the texts of the lines, so it doesn't depend on which one is in view.
 */
import { useIsFocused } from '@react-navigation/native'
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { isRTL, lan_str, listText } from '@/i18n'
import { Colors, ImageRegistry, Pressable, Radius, Text, Type } from '@/ui'

import { useAlerts } from './useAlerts'
import { VerticalMarquee } from './verticalMarquee'

/**
 * Height of a line and distance of one scroll step. The placeholder text has the same line height
 * as the marquee.
 */
const LINE = 34

const { home_warnIcon, home_warnRight } = ImageRegistry.homeView

/** Strip with the latest unread alarms, which scroll past one by one; a tap opens the message list. */
export function Ticker() {
  const alerts = useAlerts()
  const lines = alerts ?? []
  // Without focus the marquee sets no timer, so it stays at its current line until the screen is
  // shown again.
  const isFocused = useIsFocused()
  // Until the alarms are loaded, the label must not say that there are no messages.
  const none = lan_str(alerts ? 'message_no_message' : 'message_center')
  return (
    <Pressable
      role="button"
      aria-label={listText(lines.map(({ content }) => content.trim())) || none}
      style={styles.strip}
      onPress={() => NavigationService.navigate('MessageView')}
    >
      <Image source={home_warnIcon} style={[styles.icon, !lines.length && styles.quiet]} />
      <View style={styles.lines}>
        {lines.length ? (
          <VerticalMarquee
            data={lines}
            enableAnimation={isFocused}
            delay={6000}
            duration={2000}
            scrollHeight={LINE}
            textStyle={styles.text}
          />
        ) : (
          <Text style={[styles.text, styles.none]} numberOfLines={1}>
            {alerts ? none : '--'}
          </Text>
        )}
      </View>
      <Image
        source={home_warnRight}
        style={[styles.arrow, isRTL && styles.mirrored, !lines.length && styles.quiet]}
        resizeMode="contain"
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  strip: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginTop: 10,
    paddingHorizontal: 14,
    borderRadius: Radius.card,
    backgroundColor: Colors.white,
  },
  icon: { width: 22, height: 22 },
  quiet: { opacity: 0.35 },
  lines: { flex: 1, minWidth: 0 },
  text: { ...Type.body, color: Colors.twoFsColor },
  none: { color: Colors.threeFsColor, lineHeight: LINE },
  arrow: { width: 9, height: 14 },
  mirrored: { transform: [{ scaleX: -1 }] },
})
