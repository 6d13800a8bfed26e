/*
 * Links keys of a remote or keypad to the on and off states of its tile. The page reads the keys
 * from the device's record and looks up, per state, the key that carries the state's link. A tap
 * on a row opens a sheet of keys, and the chosen key is saved with the link of that row. The page
 * holds no copy of the selection: what a row shows comes from the record.
 */
import { Image, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { createEntrySaver } from '@/app/saving/saveEntry'
import { useService } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import {
  askOnSheet,
  Chip,
  Chips,
  Colors,
  ImageRegistry,
  Page,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  RowValue,
  Section,
  Space,
  UI,
  useBusy,
} from '@/ui'

import { showUnchanged } from '../commands'
import { keyList, keysOf, type RemoteKey } from '../ir/remoteKeys'
import { serviceIcon } from '../pictureOf'

/**
 * The two states of the tile (on and off), each with the `link` of its key. Sending this key
 * switches the tile to that state.
 */
const tileStates: [link: string, label: TextKey][] = [
  ['1', 'device_related_1'],
  ['2', 'device_related_2'],
]

/**
 * Resolves to the tapped key, which its chip hands to `finish`. No chip is marked as chosen, so
 * the sheet doesn't tell which key is linked at the moment.
 */
const askKey = (keys: RemoteKey[]) =>
  askOnSheet<RemoteKey>(
    (finish) => (
      <View style={styles.keys}>
        <Chips>
          {keys.map((key) => (
            <Chip
              key={key.id}
              label={String(key.name ?? '')}
              isChosen={false}
              onPress={() => finish(key)}
            />
          ))}
        </Chips>
      </View>
    ),
    { needTitle: true, needScroll: true, titleStr: lan_str('device_infrared_choose_btn') },
  )

/**
 * Page to select two keys for the tile of a remote or keypad: a tap on the tile sends one or the
 * other, depending on the tile's state.
 */
export function TileKeysPage({ route }: ScreenProps<'Infrared_relation_device'>) {
  const { devId, epNum, svcId } = route.params
  const record = useService(devId, epNum)
  const keys = keysOf(record)
  const [, run] = useBusy()

  async function choose(link: string) {
    const key = await askKey(keys)
    const save = createEntrySaver(key, (work) => UI.Loading.during(work))
    // Without a key the `&&` stops here: nothing is saved and no status is shown.
    const status = key && (await save(keyList({ devId, epNum, svcId }), { link }))
    if (status) showUnchanged(status)
  }

  return (
    <Page title={lan_str('device_related')}>
      {tileStates.map(([link, label]) => {
        // `link` is compared as text because `tileStates` holds strings, and the number 1 would
        // not match '1'. If two keys had the same link, the first in the list would be shown;
        // without a match the row shows the add icon.
        const key = keys.find((one) => String(one.link) === link)
        return (
          <Section key={link} title={lan_str(label)}>
            <Row
              style={link === '2' && styles.translucent}
              onPress={() => void run(() => choose(link))}
            >
              <RowIcon source={serviceIcon(record)} />
              <RowText>{record?.svcName}</RowText>
              {key ? (
                <RowValue>{String(key.name ?? '')}</RowValue>
              ) : (
                <Image source={ImageRegistry.deviceIcon.icon_infrared_add} style={styles.add} />
              )}
              <RowArrow />
            </Row>
          </Section>
        )
      })}
    </Page>
  )
}

const styles = StyleSheet.create({
  keys: { padding: Space.l },
  translucent: { backgroundColor: Colors.newsBgColor },
  add: { width: 24, height: 24 },
})
