/*
 * Offers two ways to find an air conditioner's code set and carries out the one that learns from
 * the old remote. Learning is a loop driven by an effect: it waits for a code, has the cloud
 * compare it, and then either asks for another key, opens the list of matches or shows a failure.
 * Changing `pass` or clearing `failure` starts the next round. A ref holds the current round, so
 * that an outdated one can't change the page.
 */
import { useEffect, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { useReplacing, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, Colors, ImageRegistry, Page, Section, Space, Text, Type } from '@/ui'

import { compare, keyName, learnCode } from './cloudLibrary'
import { showNoMatch } from './newRemote'

const { deviceIcon } = ImageRegistry

const FIRST_KEY = 'on'

const failures = {
  unheard: 'device_wifi_infrared_match_hite_4',
  refused: 'smart_set_failure',
} as const

/**
 * Both pages are opened with this page's own route parameters, so they have to accept the same
 * remote. `picture` is a function, so the image is looked up on rendering.
 */
const ways = [
  {
    title: 'device_one_click_matching',
    hint: 'device_one_click_matching_hint',
    picture: () => deviceIcon.icon_infrared_OnceMatch,
    page: 'Infrared_Once_Match',
  },
  {
    title: 'device_single_match',
    hint: 'device_single_match_hint',
    picture: () => deviceIcon.icon_infrared_oneByOne,
    page: 'Infrared_Match_Mode',
  },
] as const

/**
 * Page to select how to find the code set of an air conditioner: by learning keys from the old
 * remote, or by trying one code set after the other.
 */
export const ChooseMatchingView = ({ route, navigation }: ScreenProps<'Infrared_Choose_Add'>) => (
  <Page title={route.params.name}>
    {ways.map(({ title, hint, picture, page }) => (
      <Section key={page}>
        <View style={styles.card}>
          <Image source={picture()} style={styles.picture} resizeMode="contain" />
          <Text role="heading" style={styles.title}>
            {lan_str(title)}
          </Text>
          <Text style={styles.hint}>{lan_str(hint)}</Text>
          <Button
            outlined
            label={lan_str('device_wifi_infrared_match_hite_1')}
            style={styles.button}
            onPress={() => navigation.push(page, route.params)}
          />
        </View>
      </Section>
    ))}
  </Page>
)

/**
 * Finds the code set by learning: the user presses a few keys of the old remote in front of the IR
 * blaster.
 */
export function LearnMatchView({ route }: ScreenProps<'Infrared_Once_Match'>) {
  const remote = route.params
  // Kept as an object because each new object reruns the effect, even if it names the same key as
  // before.
  const [pass, setPass] = useState({ cmpKey: FIRST_KEY })
  const [failure, setFailure] = useState<'unheard' | 'refused'>()
  const listening = useRef<ReturnType<typeof learnCode>>(undefined)
  const whenOnTop = useWhenOnTop()
  const replace = useReplacing()

  // Runs once for each key to learn, and again on every retry.
  useEffect(() => {
    // While a failure is shown, nothing listens. The retry button clears it, which reruns the
    // effect with the same `pass`, so keys that were already matched needn't be repeated.
    if (failure) return
    const { cmpKey } = pass
    const learning = learnCode(remote.deviceId)
    listening.current = learning
    // Has to be checked after each await: by then the user may have left the page, or a newer
    // round may have replaced this one.
    const isWanted = () => listening.current === learning
    async function match() {
      const code = await learning.result
      const found = code && isWanted() ? await compare(remote, cmpKey, code) : undefined
      // With a code, an empty `found` means that the comparison failed. Without one, the blaster's
      // reply decides: if it accepted the command, no key was heard in time ('unheard'); if not,
      // the result is 'refused'.
      const isRefused = code ? !found : !(await learning.isListening)
      if (!isWanted()) return
      // The new key restarts the effect. For example, after "on" the cloud may name another key,
      // which then becomes `cmpKey` for the next code.
      if (found?.nextKey) return setPass({ cmpKey: found.nextKey })
      if (found?.libraries?.length) {
        const { libraries } = found
        return whenOnTop(() => replace('Infrared_Match_List', { ...remote, libraries }))
      }
      // The comparison worked but left no code set with keys to try, so the sequence goes back to
      // the first key.
      if (found) {
        showNoMatch()
        setPass({ cmpKey: FIRST_KEY })
      }
      setFailure(isRefused ? 'refused' : 'unheard')
    }
    void match()
    // Clearing the ref marks the round as outdated, so that ending the wait isn't reported as a
    // failure. Stopping also matters when the page closes, as the wait would otherwise run until
    // its timeout.
    return () => {
      listening.current = undefined
      learning.stop()
    }
  }, [pass, failure, whenOnTop, replace, remote])

  return (
    <Page title={remote.name} contentStyle={styles.content}>
      <Image source={deviceIcon.icon_infrared_learn} style={styles.large} resizeMode="contain" />
      <Text style={styles.step}>{lan_str('device_wifi_infrared_match_hite_2')}</Text>
      <Text style={styles.step}>
        {lan_str('device_wifi_infrared_match_hite_3', { name: keyName(pass.cmpKey) })}
      </Text>
      {failure && (
        <View role="alert" style={styles.failure}>
          <Text style={styles.title}>{lan_str(failures[failure])}</Text>
          {failure === 'unheard' && (
            <Text style={styles.hint}>
              {`${lan_str('device_wifi_infrared_match_hite_5')} ${lan_str('device_wifi_infrared_match_hite_7')}`}
            </Text>
          )}
          <Button
            label={lan_str('device_wifi_infrared_match_hite_6')}
            style={styles.button}
            onPress={() => setFailure(undefined)}
          />
        </View>
      )}
    </Page>
  )
}

/**
 * `title`, `hint` and `button` are used both by the cards for the two ways and by the failure
 * notice, so a change to them affects both pages.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: Space.m, padding: Space.l },
  picture: { width: 120, height: 90 },
  title: { ...Type.section, textAlign: 'center' },
  hint: { ...Type.body, color: Colors.threeFsColor, lineHeight: 20, textAlign: 'center' },
  button: { minWidth: 180 },
  content: { gap: Space.l, padding: Space.xl },
  large: { alignSelf: 'center', width: 120, height: 120 },
  step: { ...Type.row, lineHeight: 22 },
  failure: { alignItems: 'center', gap: Space.m, marginTop: Space.l },
})
