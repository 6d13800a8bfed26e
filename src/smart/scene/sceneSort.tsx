import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { devActions } from '@/app/actions'
import { sendToGatewayWithRetry, houseCmd } from '@/app/gateway/requests'
import { leaveWithoutPrompt, useLeaveGuard, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { store, useAppSelector, type SceneInfo } from '@/app/store'
import { sceneGroups, type SceneGroup } from '@/app/utils/sceneGroups'
import { showFailure } from '@/device'
import { lan_str } from '@/i18n'
import {
  Colors,
  EmptyState,
  findPicture,
  HeaderButton,
  ImageRegistry,
  Page,
  Picture,
  Radius,
  SortableList,
  SortableScrollView,
  Space,
  Text,
  Type,
  useBusy,
  useFrame,
} from '@/ui'
import { isDeepEqual } from '@/ui/isDeepEqual'

const CARD_HEIGHT = 66
const GAP = 10

/** Scene ids in the order to save: scenes of the whole house first, then by room id. */
const orderOf = (groups: SceneGroup[]) =>
  [...groups]
    .sort((a, b) => (Number(a.zoneId) || 0) - (Number(b.zoneId) || 0))
    .flatMap(({ scenes }) => scenes.map(({ sceneId }) => sceneId))

/**
 * Merges the user's edits with the current scenes: a room that the user has sorted keeps the user's
 * order, with scenes added meanwhile at the end. All other rooms keep their current order.
 */
function mergeOrders(present: SceneGroup[], opened: SceneGroup[], edited: SceneGroup[]) {
  const idsIn = (groups: SceneGroup[], zoneId: string) =>
    groups.find((group) => group.zoneId === zoneId)?.scenes.map(({ sceneId }) => sceneId) ?? []
  return present.map((group) => {
    const wanted = idsIn(edited, group.zoneId)
    if (isDeepEqual(wanted, idsIn(opened, group.zoneId))) return group
    const indexOf = ({ sceneId }: SceneInfo) => wanted.indexOf(sceneId) + 1 || Infinity
    return { ...group, scenes: [...group.scenes].sort((a, b) => indexOf(a) - indexOf(b) || 0) }
  })
}

/** Page to sort the scenes of each room. */
export function SceneSortView({ navigation }: ScreenProps<'Smart_SceneSort'>) {
  const { width } = useFrame()
  const [opened] = useState(() => sceneGroups(store.getState().devStore))
  const [groups, setGroups] = useState(opened)
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  useLeaveGuard(!isDeepEqual(orderOf(groups), orderOf(opened)))
  const present = useAppSelector(({ devStore }) => devStore.scenelist)
  const exists = (id: string) => present.some(({ sceneId }) => sceneId === id)

  function arrange(zoneId: string, ids: string[]) {
    const sorted = ({ scenes, ...group }: SceneGroup) => ({
      ...group,
      scenes: ids.flatMap((id) => scenes.find(({ sceneId }) => sceneId === id) ?? []),
    })
    setGroups((all) => all.map((group) => (group.zoneId === zoneId ? sorted(group) : group)))
  }

  async function save() {
    const order = orderOf(mergeOrders(sceneGroups(store.getState().devStore), opened, groups))
    const answer = await sendToGatewayWithRetry(houseCmd('47', order))
    if (answer[0].status < 0) return showFailure(answer[0].status)
    store.dispatch(devActions.scene_sort_suc(answer, store.getState().devStore.scenelist))
    whenOnTop(() => leaveWithoutPrompt(navigation.goBack))
  }

  return (
    <Page
      noScrollView
      title={lan_str('smart_sort')}
      headerEnd={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={isSaving}
          onPress={() => void run(save)}
        />
      }
    >
      {groups.length ? (
        <SortableScrollView contentContainerStyle={styles.content}>
          {groups.map(({ zoneId, title, scenes }) => (
            <View key={zoneId}>
              <Text role="heading" style={styles.title}>
                {title}
              </Text>
              <SortableList
                ids={scenes.map(({ sceneId }) => sceneId).filter(exists)}
                columns={2}
                gap={GAP}
                width={width - 2 * GAP}
                height={CARD_HEIGHT}
                onOrder={(ids) => arrange(zoneId, ids)}
                renderItem={(id) => (
                  <SceneCell scene={scenes.find(({ sceneId }) => sceneId === id)} />
                )}
              />
            </View>
          ))}
        </SortableScrollView>
      ) : (
        <EmptyState
          picture={ImageRegistry.customize.common_no_scene}
          text={lan_str('smart_no_scenes')}
        />
      )}
    </Page>
  )
}

const SceneCell = ({ scene }: { scene: SceneInfo | undefined }) => (
  <View style={styles.cell}>
    <Picture source={findPicture('sceneIcon', scene?.icon ?? '')} style={styles.icon} />
    <Text style={styles.name} numberOfLines={2}>
      {scene?.name}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  content: { padding: GAP, paddingBottom: Space.xxl },
  title: { ...Type.section, margin: Space.s, marginTop: Space.l },
  cell: {
    height: CARD_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    paddingHorizontal: Space.m,
    borderRadius: Radius.card,
    backgroundColor: Colors.white,
  },
  icon: { width: 44, height: 44, borderRadius: Radius.tile },
  // In browsers, a long word would otherwise be cut off instead of wrapped.
  name: { ...Type.body, flex: 1, minWidth: 0 },
})
