/*
 * Walks the user through the code sets one key at a time. A press sends the current key and, if
 * that succeeds, reveals the two answers. "No reaction" moves on to the next code set, while a
 * confirmed reaction moves on to the next key of the same set. After the last key the user is
 * asked whether to save. `keyPlace` and `isTried` belong to the current code set, so both are
 * reset whenever it changes.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import {
  Button,
  Colors,
  Page,
  QueryState,
  Space,
  Text,
  Type,
  UI,
  useQuery,
  useBusy,
  inertProps,
} from '@/ui'

import { NoMatch, useCandidates } from './candidates'
import { keyName, librariesOf, saveLibrary, tryKey } from './cloudLibrary'
import { leaveMatching, showNoMatch } from './newRemote'
import { PowerKey } from './televisionKeys'

/**
 * Finds the code set by trying: for each key of a set, the user confirms whether the appliance has
 * reacted.
 */
export function StepMatchView({ route, navigation }: ScreenProps<'Infrared_Match_Mode'>) {
  const remote = route.params
  const query = useQuery(remote, librariesOf)
  const { candidate, step, index, count } = useCandidates(query.data)
  const [keyPlace, setKeyPlace] = useState(0)
  const [isTried, setTried] = useState(false)
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  // Undefined while loading, without a candidate, or if the code set has no key at this place; the
  // page then shows neither the key nor the answers.
  const key = candidate?.rcCommand[keyPlace]

  // If sending fails, the answers stay hidden, as the user can't judge a key that wasn't sent.
  async function press() {
    if (key && (await tryKey(remote, key))) setTried(true)
  }

  function goOn() {
    // Without a further code set, nothing is reset: the user stays at the same key and can still
    // answer.
    if (!step(1)) return showNoMatch()
    setKeyPlace(0)
    setTried(false)
  }

  async function hasObeyed() {
    if (!candidate) return
    // Looks one key ahead. With two keys, a reaction at place 0 leads to place 1; at place 1 there
    // is no next key, so the question about saving follows.
    if (candidate.rcCommand[keyPlace + 1]) {
      setKeyPlace(keyPlace + 1)
      return setTried(false)
    }
    const isRight = await UI.confirm({ title: lan_str('mine_save'), bodyText: remote.name })
    // Three outcomes: undefined leaves everything as it is, so the user can answer again; false
    // rejects the code set and goes on to the next; true saves it.
    if (isRight === undefined) return
    if (!isRight) return goOn()
    if (await saveLibrary(remote, candidate)) whenOnTop(() => leaveMatching(navigation))
  }

  return (
    <Page
      title={remote.name}
      contentStyle={styles.content}
      foot={
        // The buttons with which the user confirms whether the appliance has reacted keep their
        // space while they are hidden. Otherwise the key above them would move while the user is
        // pressing it.
        key && (
          <View style={[styles.answers, !isTried && styles.unasked]} {...(!isTried && inertProps)}>
            <Button
              outlined
              label={lan_str('infrared_transponder_process_4')}
              disabled={isBusy}
              style={styles.answer}
              onPress={goOn}
            />
            <Button
              label={lan_str('infrared_transponder_process_5')}
              busy={isBusy}
              style={styles.answer}
              onPress={() => void run(hasObeyed)}
            />
          </View>
        )
      }
    >
      <QueryState {...query} />
      {query.data && !candidate && <NoMatch />}
      {key && (
        <>
          <Text style={styles.hint}>{`${index + 1}/${count}`}</Text>
          <PowerKey disabled={isBusy} onPress={() => void run(press)} />
          <Text style={styles.name}>{keyName(key.kn)}</Text>
          <Text style={styles.text}>{lan_str('infrared_transponder_process_2')}</Text>
          <Text style={styles.hint}>{lan_str('infrared_transponder_process_1')}</Text>
          <Text style={styles.text}>{lan_str('infrared_transponder_process_3')}</Text>
        </>
      )}
    </Page>
  )
}

/**
 * `unasked` only makes the answers transparent and untouchable. Removing them from the layout
 * instead would shift the key.
 */
const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.l,
    padding: Space.xl,
  },
  name: Type.section,
  text: { ...Type.row, lineHeight: 22, textAlign: 'center' },
  hint: { ...Type.hint, color: Colors.threeFsColor, textAlign: 'center' },
  answers: { flexDirection: 'row', gap: Space.m },
  unasked: { opacity: 0, pointerEvents: 'none' },
  answer: { flex: 1 },
})
