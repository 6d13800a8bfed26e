import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { wholeNumber } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import {
  Button,
  Colors,
  Page,
  QueryState,
  shieldLastPress,
  Space,
  Text,
  Type,
  useQuery,
  useBusy,
} from '@/ui'

import { NoMatch, Stepper, useCandidates } from './candidates'
import { leaveMatching, TELEVISION, showNoLibrary, showNoMatch } from './newRemote'
import { allKeys, optionalKeys, PowerKey, TelevisionKeys } from './televisionKeys'
import { useNewTelevision } from './useNewTelevision'

/**
 * The code sets of televisions are sorted into groups. This id requests one set of each group, to
 * find the group that the television reacts to.
 */
const EACH_GROUP = -1

/**
 * Page to find the code set of a television. The user first tries the power key, to find the right
 * group of code sets, and then tries the code sets of that group.
 */
export function MatchTelevisionView({
  route,
  navigation,
}: ScreenProps<'Yaokan_Infrared_TVMatchList'>) {
  const { deviceId, did = '', brandId } = route.params
  const brand = wholeNumber(brandId)
  const [group, setGroup] = useState<number>()
  const query = useQuery({ group }, async ({ group = EACH_GROUP }) => {
    const { info = [] } = await TovikSDKManager.yaokan_getRemoteCodeLibraryList(
      deviceId,
      TELEVISION,
      brand,
      group,
    )
    return info.map(({ rid, gid }) => ({ rid, gid: wholeNumber(gid) }))
  })
  const { candidate, restart, step, ...places } = useCandidates(query.data)
  const chosenSet = group !== undefined && candidate
  const { data: has = allKeys } = useQuery(chosenSet || undefined, async ({ rid }) => {
    const { remoteDetail } = await TovikSDKManager.yaokan_getRemoteDetails(
      deviceId,
      TELEVISION,
      rid,
      did,
      brand,
      group ?? 0,
      false,
    )
    if (!remoteDetail) showNoLibrary()
    return remoteDetail?.rcCmdAll && optionalKeys(remoteDetail.rcCmdAll)
  })
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const make = useNewTelevision(route.params)

  function press(key: string) {
    if (!candidate) return
    const rid = String(candidate.rid)
    TovikSDKManager.yaokan_matchRemoteControlCmd(deviceId, rid, TELEVISION, key, did)
  }

  function openGroup() {
    // The "Save" button replaces the button that was just tapped. Ignore the second tap of a double
    // tap, so that it doesn't save the remote.
    shieldLastPress()
    setGroup(candidate?.gid)
    restart()
  }

  async function save() {
    if (!candidate) return
    const { rid, gid } = candidate
    if (await make({ rid, gid: gid || (group ?? 0) }))
      whenOnTop(() => leaveMatching(navigation, { closesSheet: true }))
  }

  return (
    <Page
      title={lan_str('device_yk_match_lib')}
      foot={
        candidate && (
          <>
            <Stepper
              {...places}
              next={group === undefined ? lan_str('infrared_transponder_process_4') : undefined}
              onStep={(by) => step(by) || showNoMatch()}
            />
            {group === undefined ? (
              <Button label={lan_str('infrared_transponder_process_5')} onPress={openGroup} />
            ) : (
              <Button label={lan_str('mine_save')} busy={isSaving} onPress={() => void run(save)} />
            )}
          </>
        )
      }
      style={styles.page}
      contentStyle={styles.content}
    >
      <QueryState {...query} />
      {query.data && !candidate && <NoMatch />}
      {candidate &&
        (group === undefined ? (
          <>
            <Text style={styles.tip}>{lan_str('device_yk_tv_tips')}</Text>
            <PowerKey onPress={() => press('power')} />
          </>
        ) : (
          <TelevisionKeys has={has} onPress={press} />
        ))}
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { backgroundColor: Colors.white },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Space.xl },
  tip: { ...Type.row, padding: Space.xl, lineHeight: 22, textAlign: 'center' },
})
