/*
 * Lists the code sets passed in the route, each with a radio row and buttons for its keys. Tapping
 * either one selects that code set, and a key button also sends its key to the appliance. The
 * selection enables the save button, which stores the code set and, on success, leaves the
 * matching pages.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, Page, Row, RowCheck, RowText, Section, Space, Text, Type, useBusy } from '@/ui'

import { keyName, saveLibrary, tryKey, type CodeLibrary, type TestKey } from './cloudLibrary'
import { leaveMatching } from './newRemote'

/**
 * Highest `order` first; a key without one counts as 0, so orders 1, none, 3 become 3, 1, none.
 * Sorts a copy, because `sort` would otherwise reorder the list inside the route parameters.
 */
const byOrder = (keys: TestKey[]) =>
  [...keys].sort((one, other) => Number(other.order ?? 0) - Number(one.order ?? 0))

/** Page with the code sets that match the learned keys: the user tries them and selects one. */
export function MatchedListView({ route, navigation }: ScreenProps<'Infrared_Match_List'>) {
  const { libraries, ...remote } = route.params
  // Holds the library object itself, as the radio rows compare by identity. It stays undefined
  // until the first tap, which keeps the save button disabled.
  const [chosen, choose] = useState<CodeLibrary>()
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  async function save() {
    if (chosen && (await saveLibrary(remote, chosen))) whenOnTop(() => leaveMatching(navigation))
  }

  return (
    <Page
      title={remote.name}
      foot={
        <Button
          label={lan_str('mine_save')}
          disabled={!chosen}
          busy={isSaving}
          onPress={() => void run(save)}
        />
      }
    >
      <Text style={styles.hint}>{lan_str('infrared_try_and_choose')}</Text>
      {libraries.map((library) => (
        <Section key={library.codeLib}>
          <Row isRadio isChosen={library === chosen} onPress={() => choose(library)}>
            <RowText>{`${remote.name} ${library.model}`}</RowText>
            <RowCheck />
          </Row>
          <View style={styles.keys}>
            {byOrder(library.rcCommand).map((key) => (
              <Button
                key={key.kn}
                outlined
                label={keyName(key.kn)}
                style={styles.key}
                onPress={() => {
                  // Selects before sending, without waiting for the result, so the code set tried
                  // last is the one that would be saved, even if sending its key fails.
                  choose(library)
                  void tryKey(remote, key)
                }}
              />
            ))}
          </View>
        </Section>
      ))}
    </Page>
  )
}

const styles = StyleSheet.create({
  hint: { ...Type.body, margin: Space.l, lineHeight: 20 },
  keys: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.s, padding: Space.m },
  key: { minWidth: 88 },
})
