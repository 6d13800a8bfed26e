import { useIsFocused } from '@react-navigation/native'
import { lazy, Suspense, useEffect, useRef, useState, type ReactNode } from 'react'
import { Platform, StyleSheet, View } from 'react-native'

import { awaitSleep } from '@/app/utils/async'
import { lan_str } from '@/i18n'
import { photos } from '@/platform/photos'
import { Button, Colors, Space, Text, TextField, Type } from '@/ui'

import { SweepingLine } from './sweepingLine'

/**
 * Fallback if the scanner module can't be loaded, as in a browser that is offline: codes can still
 * be typed.
 */
function NoCamera({ onFail }: { onFail(): void }) {
  useEffect(onFail, [onFail])
  return null
}

// Imported only when a page with the scanner opens: the app doesn't need the scanner at startup.
const CodeCamera = lazy(() => import('@/platform/codeCamera').catch(() => ({ default: NoCamera })))

const OUT_OF_SIGHT = 2000
const RETRY_DELAY = 3000

/**
 * Filters duplicates: the camera reports a code repeatedly while the code is in view, but `onCode`
 * is called only once. If no other page has opened after a delay, `onCode` is called again for a
 * code that is still in view.
 */
function useDistinctCodes(onCode: CodeScannerProps['onCode']) {
  const last = useRef({ text: '', at: 0 })
  return async (text: string) => {
    const { text: before, at } = last.current
    last.current = { text, at: Date.now() }
    if (text === before && Date.now() - at <= OUT_OF_SIGHT) return
    await onCode(text)
    await awaitSleep(RETRY_DELAY)
    if (last.current.text === text) last.current.text = ''
  }
}

interface CodeScannerProps {
  /** Resolves once the code has opened the next page or has failed. */
  onCode(text: string): Promise<unknown>
  /** Further options below the hint, such as a link to type the id. */
  children?: ReactNode
}

/**
 * QR code scanner, active while its screen has the focus. In browsers a code can also be pasted or
 * typed, as the computer may have no camera.
 */
export function CodeScanner({ onCode, children }: CodeScannerProps) {
  const isFocused = useIsFocused()
  const [hasCamera, setHasCamera] = useState(true)
  const [typed, setTyped] = useState('')
  const see = useDistinctCodes(onCode)
  const isRefused = !hasCamera && Platform.OS !== 'web'
  const enter = () => void (typed.trim() && onCode(typed.trim()))
  return (
    <View style={styles.whole}>
      {isFocused && hasCamera && (
        <Suspense>
          <CodeCamera onCode={(text) => void see(text)} onFail={() => setHasCamera(false)} />
        </Suspense>
      )}
      <View style={styles.shade} />
      <View style={styles.middle}>
        <View style={styles.shade} />
        <View style={styles.window}>{hasCamera && <SweepingLine distance={WINDOW} />}</View>
        <View style={styles.shade} />
      </View>
      <View style={[styles.shade, styles.below]}>
        <Text style={styles.hint}>
          {lan_str(hasCamera ? 'gateway_add_scan_code' : 'permission_tip')}
        </Text>
        {isRefused && (
          <Button
            label={lan_str('house_agree')}
            onPress={() => void photos.askForCamera().then(setHasCamera)}
          />
        )}
        {Platform.OS === 'web' && (
          <View style={styles.entry}>
            <TextField
              value={typed}
              placeholder={lan_str('gateway_add_type_code')}
              onChangeText={setTyped}
              onSubmitEditing={enter}
            />
            <Button label={lan_str('app_determine')} disabled={!typed.trim()} onPress={enter} />
          </View>
        )}
        {children}
      </View>
    </View>
  )
}

const WINDOW = 200
const SHADE = 'rgba(0, 0, 0, 0.5)'

const styles = StyleSheet.create({
  whole: { flex: 1, backgroundColor: Colors.black, overflow: 'hidden' },
  shade: { flex: 1, backgroundColor: SHADE },
  middle: { flexDirection: 'row', height: WINDOW, flexShrink: 1 },
  window: { width: WINDOW, borderWidth: 1, borderColor: Colors.green },
  // In a low window, the frame shrinks to leave room for this part.
  below: { flex: 2, minHeight: 'auto', alignItems: 'center', gap: Space.l, padding: Space.l },
  hint: { ...Type.body, color: Colors.white, textAlign: 'center' },
  entry: {
    alignSelf: 'stretch',
    gap: Space.m,
    padding: Space.l,
    borderRadius: Space.m,
    backgroundColor: Colors.white,
  },
})
