/*
 * Lets the user pick an icon and a name for a remote, then creates it either in the cloud or on
 * the IR blaster. The page loads the icons with a query and keeps the chosen icon and the name as
 * state, and choosing an icon can also fill in the name. On save, `create` first reads the storage
 * protocol from the blaster, because that decides where the request goes. Errors are shown along
 * the way, so the page only needs to know whether to close.
 */
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { withRefusalToast, HttpClient } from '@/app/cloud'
import { sendToDevice, NO_ANSWER, readFeatures } from '@/app/gateway/requests'
import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { store } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import {
  Button,
  Colors,
  Page,
  PagedGridView,
  QueryState,
  Section,
  Row,
  Space,
  Text,
  TextField,
  Type,
  useQuery,
  useBusy,
  useFrame,
} from '@/ui'

import { showFailure, showRequestFailed } from '../commands'
import { pictureOf } from '../pictureOf'

import { askCloud, makeRemote } from './newRemote'
import { OWN_ENDPOINT } from './remoteKeys'

const LONGEST_NAME = 20

interface RemoteIcon {
  icon: string
  name: string
}

/**
 * Passes on the empty reply of a failed request, while a reply without a list becomes an empty
 * array, so "failed" and "no icons" stay distinguishable.
 */
async function readIcons(svcId: string) {
  const language = store.getState().appState.curLanguage.toUpperCase()
  const reply = await withRefusalToast(
    HttpClient.get<{ deviceServiceIcons?: RemoteIcon[] }>('/iot/v7/device/service/icon', {
      language,
      svcId,
    }),
  )
  return reply && (reply.data?.deviceServiceIcons ?? [])
}

/**
 * Reads where an IR blaster stores its remotes: 1 and 2 mean in the IR blaster itself, 4 means in
 * the cloud.
 */
async function readProtocol(deviceId: string) {
  // An attribute that is missing, not numeric or 0 ends up as undefined: '4' gives 4, but
  // Number(undefined) is NaN and falls through to undefined.
  const [answer] = await readFeatures(deviceId, { endpoint: 0, featureId: '3', attrId: '3' })
  return Number(answer.attrValue) || undefined
}

/** Creates a remote without keys; shows errors itself. */
async function create(deviceId: string, svcId: string, svcname: string, svcicon: string) {
  const protocol = await readProtocol(deviceId)
  if (protocol !== 1 && protocol !== 2 && protocol !== 4) {
    showRequestFailed()
    return undefined
  }
  const remote = { deviceId, svcId: SvcType.svcInfraredLearning, svcName: svcname }
  // The callback reports one of three outcomes to `makeRemote`: created, unknown, or an object
  // that can show its own error.
  return makeRemote(remote, async () => {
    if (protocol === 4) {
      const body = { deviceId, svcName: svcname, imageUrl: svcicon }
      return askCloud('/iot/v7/device/ir/custom/endpoint', body)
    }
    // The command itself goes to the service that the page was opened with; the value inside names
    // the learning service that the new remote gets.
    const cmdValue = { svcid: SvcType.svcInfraredLearning, svcicon, svcname }
    const [{ status }] = await sendToDevice(deviceId, {
      endpoint: OWN_ENDPOINT,
      svcId,
      cmdId: '6',
      cmdValue,
    })
    // Silence proves neither success nor rejection, so it is singled out before the sign of the
    // status is judged.
    if (status === NO_ANSWER) return 'unknown'
    return status >= 0 ? 'created' : { showError: () => showFailure(status) }
  })
}

/** Page to create a custom remote, whose keys the user then teaches one by one. */
export function EmptyRemotePage({ route, navigation }: ScreenProps<'Infrared_Custom_Control'>) {
  const { deviceId, svcId } = route.params
  const query = useQuery(SvcType.svcInfraredLearning as string, readIcons)
  const icons = query.data ?? []
  const [chosen, setChosen] = useState<RemoteIcon>()
  const [name, setName] = useState('')
  const [isOwnName, setOwnName] = useState(false)
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const { width } = useFrame()
  // Until the user picks one, the first icon counts as chosen: it is highlighted, previewed and
  // saved. Its name isn't filled in, so the button stays disabled until there is a name.
  const icon = chosen ?? icons[0]

  function choose(item: RemoteIcon) {
    setChosen(item)
    if (!isOwnName) setName(item.name)
  }
  // Typed text is protected from later icon choices. Clearing the field lifts that protection, so
  // the next icon fills in its name again.
  function write(text: string) {
    setName(text)
    setOwnName(!!text)
  }

  async function save() {
    // After a failed attempt the page stays open with its input intact. If no icons were loaded,
    // an empty icon is sent.
    if (await create(deviceId, svcId, name, icon?.icon ?? '')) whenOnTop(() => navigation.goBack())
  }

  return (
    <Page
      title={lan_str('device_wifi_infrared_add')}
      foot={
        <Button
          label={lan_str('smart_add_add')}
          disabled={!name}
          busy={isSaving}
          onPress={() => void run(save)}
        />
      }
    >
      <QueryState {...query} />
      {!!icons.length && (
        <PagedGridView
          data={icons}
          pageItemCount={6}
          itemsPerRow={3}
          style={{ width, height: 236, backgroundColor: Colors.white }}
          indicatorColor={Colors.green}
          onClickItem={choose}
          isChosen={(item) => item.icon === icon?.icon}
          renderItem={(item) => (
            <View style={[styles.cell, item.icon === icon?.icon && styles.chosen]}>
              <Image source={pictureOf(item.icon)} style={styles.icon} resizeMode="contain" />
              <Text numberOfLines={1} style={styles.name}>
                {item.name}
              </Text>
            </View>
          )}
        />
      )}
      <Section>
        <Row>
          {icon && <Image source={pictureOf(icon.icon)} style={styles.small} />}
          <TextField
            isInRow
            isName
            placeholder={lan_str('device_enter_name')}
            maxLength={LONGEST_NAME}
            value={name}
            onChangeText={write}
          />
        </Row>
      </Section>
    </Page>
  )
}

/**
 * Each cell has a transparent border of the same width as the green one, so choosing an icon
 * doesn't shift the layout.
 */
const styles = StyleSheet.create({
  cell: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.s,
    margin: Space.s,
    borderWidth: 1,
    borderColor: Colors.clear,
    borderRadius: 12,
  },
  chosen: { borderColor: Colors.green },
  icon: { width: 44, height: 44 },
  small: { width: 32, height: 32 },
  name: { ...Type.hint, paddingHorizontal: Space.xs },
})
