/*
 * Lists devices that have just joined, with the state of the pairing search below them, or
 * gateways that are nearby. Device ids and gateways come in as props, while the search reads the
 * pairing state shared with the guide pages and can start pairing again. The user's ticks live
 * only in the list component. Going on to the setup deletes the unticked devices and passes the
 * others to the page "ZMSetSvcInfo".
 */
import { useState } from 'react'
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { useHouse } from '@/app/store'
import { pictureOf } from '@/device'
import { deleteDevice, blockedInDemoHome, useDevice } from '@/device/settings'
import { captioned, lan_str } from '@/i18n'
import {
  Button,
  Colors,
  Row,
  RowCheck,
  RowIcon,
  RowText,
  Section,
  Space,
  TabStrip,
  Text,
  Type,
  useSecondsLeft,
} from '@/ui'

import { NearbyGateways } from '../gateways/nearbyGateways'
import { type NearbyGateway } from '../gateways/useNearby'
import { SecondsLeft } from '../secondsLeft'

import { startPairing, usePairing } from './pairing'
import { setUpParamsOf } from './setUp'

interface NewcomerProps {
  devId: string
  isChosen: boolean
  onPress(): void
}

function Newcomer({ devId, isChosen, onPress }: NewcomerProps) {
  // Each row is its own component because `useDevice` is a hook: called in a loop over the ids,
  // the number of hook calls would change whenever a device joins.
  const { name, icon } = useDevice(devId)
  return (
    <Row isChosen={isChosen} label={name} onPress={onPress}>
      <RowIcon source={pictureOf(icon)} />
      <RowText hint={captioned('device_details_namber', devId)}>{name}</RowText>
      <RowCheck />
    </Row>
  )
}

/**
 * List of devices that have just joined, all ticked at first. Users untick devices that aren't
 * theirs. When they go on to the setup, unticked devices are deleted from the house, and the others
 * are set up.
 */
function Newcomers({ devIds }: { devIds: string[] }) {
  // Stores the unticked ids rather than the ticked ones, so that a device that joins later starts
  // out ticked. With devices a and b and b unticked, c joining gives a and c as selected.
  const [unwanted, setUnwanted] = useState<string[]>([])
  const selected = devIds.filter((devId) => !unwanted.includes(devId))

  const toggle = (devId: string) =>
    setUnwanted((before) =>
      before.includes(devId) ? before.filter((one) => one !== devId) : [...before, devId],
    )
  function setUp() {
    // The demo check comes before the loop, so that a blocked user neither deletes anything nor
    // leaves the page. It is skipped while nothing is unticked.
    if (unwanted.length && blockedInDemoHome()) return
    // The deletions are started but not awaited, so the setup opens at once.
    for (const devId of devIds) if (!selected.includes(devId)) void deleteDevice(devId)
    // Only the selected ids are passed on, which keeps unticked devices out of the setup even
    // while their records are still in the store.
    NavigationService.navigate('ZMSetSvcInfo', setUpParamsOf(selected))
  }

  // With every device unticked, both buttons disappear, so `setUp` can't run with an empty
  // selection. The outlined button leaves without deleting or marking anything.
  return (
    <>
      <Section>
        {devIds.map((devId) => (
          <Newcomer
            key={devId}
            devId={devId}
            isChosen={selected.includes(devId)}
            onPress={() => toggle(devId)}
          />
        ))}
      </Section>
      {selected.length > 0 && (
        <View style={styles.buttons}>
          <Button label={lan_str('device_lock_goto_set')} onPress={setUp} />
          <Button
            outlined
            label={lan_str('house_fulfill')}
            onPress={() => NavigationService.popToTop()}
          />
        </View>
      )}
    </>
  )
}

interface NearbyProps {
  newcomers: string[]
  gateways: NearbyGateway[]
  onlyGateways: boolean
  /** Opens the tab with the catalogue, where the user selects a device type to open its guide. */
  onGuides(): void
}

/** State of the pairing mode: the remaining time or the error, and hints for the user. */
function Search({ onGuides }: Pick<NearbyProps, 'onGuides'>) {
  const { mainGwId } = useHouse()
  const { isStarting, endsAt, errorText } = usePairing()
  const left = useSecondsLeft(endsAt)
  // The search is over after an error or once a set end time has been reached. While `endsAt` is 0
  // and there is no error, pairing is yet to start, so the spinner shows. During a retry after an
  // error, `errorText` stays until the answer arrives, so the button remains visible and shows as
  // busy.
  const isOver = !!errorText || (!!endsAt && !left)
  return (
    <View style={styles.search}>
      {!isOver && (
        <>
          <ActivityIndicator size="large" color={Colors.green} />
          <Text style={styles.title}>{lan_str('device_scanning')}...</Text>
          {left > 0 && <SecondsLeft>{left}</SecondsLeft>}
        </>
      )}
      {!!errorText && <Text style={styles.refusal}>{errorText}</Text>}
      {mainGwId ? (
        <>
          <Text style={styles.hint}>{lan_str('device_search_nhave_house_1')}</Text>
          <Text style={styles.hint}>
            {lan_str('device_search_nhave_house_2_1')}
            <Text role="link" style={styles.link} onPress={onGuides}>
              {lan_str('device_search_nhave_house_2_2')}
            </Text>
          </Text>
        </>
      ) : (
        <>
          <Text style={styles.hint}>{lan_str('device_search_no_house_1')}</Text>
          <Text style={styles.hint}>{lan_str('device_search_no_house_2')}</Text>
        </>
      )}
      {isOver && (
        <Button
          outlined
          label={lan_str('device_star_Screening')}
          busy={isStarting}
          onPress={() => void startPairing()}
        />
      )}
    </View>
  )
}

/** Tab with new devices and with gateways nearby that can be added. */
export function Nearby({ newcomers, gateways, onlyGateways, onGuides }: NearbyProps) {
  const { mainGwId } = useHouse()
  // `onlyGateways` just picks the initial tab; later changes of the prop don't move the user.
  const [tab, setTab] = useState(onlyGateways ? 1 : 0)
  const hasGateways = gateways.length > 0
  // Without a main gateway, nearby gateways replace the device list and no tabs are shown. If the
  // last gateway disappears while tab 1 is selected, the device content returns, so the user isn't
  // left on an empty tab.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {!!mainGwId && hasGateways && (
        <View style={styles.tabs}>
          <TabStrip
            tabs={[
              { id: 'devices', name: lan_str('bottom_device') },
              { id: 'gateways', name: lan_str('house_gateway') },
            ]}
            selected={tab}
            onSelect={setTab}
          />
        </View>
      )}
      {hasGateways && (!mainGwId || tab === 1) ? (
        <NearbyGateways gateways={gateways} />
      ) : (
        <>
          {newcomers.length > 0 && <Newcomers devIds={newcomers} />}
          <Search onGuides={onGuides} />
        </>
      )}
    </ScrollView>
  )
}

/**
 * `flexGrow` on both `page` and `search` lets the search fill the free height and centre its
 * content.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingBottom: Space.xl },
  tabs: { flexDirection: 'row', paddingTop: Space.s },
  buttons: { gap: Space.m, padding: Space.l },
  search: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.m,
    padding: Space.xl,
  },
  title: { ...Type.section },
  refusal: { ...Type.row, lineHeight: 22, textAlign: 'center' },
  hint: { ...Type.body, color: Colors.threeFsColor, lineHeight: 20, textAlign: 'center' },
  link: { ...Type.body, color: Colors.orangeText },
})
