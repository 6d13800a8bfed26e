/*
 * Renders the block that shows what a wall button is bound to and lets the user change or clear
 * it. The target is derived from the record on every render, and its name and icon are looked up
 * in the store. Changing it is left to a separate page, while clearing sends a command and then
 * updates the stored attributes. Because the stored binding can be out of date, the block also
 * reads it from the device when it appears.
 */
import { useEffect } from 'react'
import { ActivityIndicator, Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { sendToDeviceWithRetry } from '@/app/gateway/requests'
import { NavigationService } from '@/app/navigation'
import { sevKey, store, useAppSelector, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import {
  Colors,
  findPicture,
  Height,
  ImageRegistry,
  PictureButton,
  Pressable,
  Radius,
  Row,
  RowIcon,
  RowText,
  Space,
  Text,
  Type,
  useBusy,
} from '@/ui'

import {
  storeAttributes,
  refetchBinding,
  targetOf,
  unbound,
  type Target,
} from '../../binding/binding'
import { isOnline, showRequestFailed } from '../../commands'
import { serviceIcon } from '../../pictureOf'
import { endpoint } from '../settingRow'
import { useSheets } from '../sheets'

interface TargetInfo {
  name: string
  picture: ImageSourcePropType | undefined
}

/**
 * Name and icon of the binding's target. A deleted target is shown as deleted until the binding is
 * cleared.
 */
function useTargetInfo(target: Target | undefined): TargetInfo {
  // A target has either a sceneId or a device address, and this test decides which of the two
  // selectors below searches the store. The other one returns undefined, but both hooks still run,
  // as React requires the same hooks on every render.
  const isScene = !!target && 'sceneId' in target
  const scene = useAppSelector(({ devStore }) =>
    isScene ? devStore.scenelist.find(({ sceneId }) => sceneId === target.sceneId) : undefined,
  )
  const service = useAppSelector(({ devStore }) =>
    target && !isScene ? devStore.sevmap[sevKey(target.devId, target.ep)] : undefined,
  )
  // Without a target the name also falls through to the text for a deleted device, so callers must
  // check that there is a target before showing it.
  return {
    name: scene?.name ?? service?.svcName ?? lan_str('device_is_delete'),
    picture: scene ? findPicture('sceneIcon', scene.icon) : serviceIcon(service),
  }
}

function openBinding(record: SvcRecord, target: Target | undefined) {
  // Scene buttons and device buttons have separate pages with different parameters. The present
  // binding goes along, so that the page receives what is bound now.
  if (record.svcId === SvcType.svcSceneBtn) {
    const bindSceneId = target && 'sceneId' in target ? target.sceneId : ''
    NavigationService.navigate('SubDev_bindScene', { ...endpoint(record), bindSceneId })
  } else {
    // Falls back to blank ids if nothing is bound or the target is a scene, so the page gets both
    // parameters in every case.
    const { devId = '', ep = '' } = target && 'devId' in target ? target : {}
    const bound = { bindDevId: devId, bindDevEp: ep }
    NavigationService.navigate('SubDev_bindDev', { ...endpoint(record), ...bound })
  }
}

/**
 * Shows the device or scene that a wall button controls directly, without the app (its binding),
 * with buttons to change and to clear it.
 */
export function BindingBlock({ record }: { record: SvcRecord }) {
  const { devId, ep, svcId } = record
  const { ask } = useSheets()
  // The busy state covers the whole run of clear, including the time the question is open.
  // Meanwhile a spinner replaces the clear button, so clear can't be started twice.
  const [isBusy, run] = useBusy()
  const target = targetOf(record)
  const { name, picture } = useTargetInfo(target)

  // Depends on the ids and not on the record: the refetch can change the record, and depending on
  // it could start one read after another.
  useEffect(() => {
    // Takes the record from the store when the effect runs, since the one from the props isn't a
    // dependency. If the service is no longer in the store, nothing is read.
    const shown = store.getState().devStore.sevmap[sevKey(devId, ep)]
    // Users can also bind switches without the app, on the switches themselves. The switches don't
    // report this, so read the current binding.
    if (shown) void refetchBinding(shown)
  }, [devId, ep, svcId])

  async function clear() {
    // Declining the question ends here, before anything is sent.
    if (!(await ask({ title: 'house_hint', text: 'device_is_delete_really' }))) return
    const [{ status }] = await sendToDeviceWithRetry(devId, { endpoint: ep, svcId, cmdId: '2' })
    // Status 0 means the button won't report the change, so the unbound attributes are stored
    // here; otherwise the block would go on showing the old target. A negative status leaves the
    // store as it is and shows the failure.
    if (status === 0) storeAttributes(record, unbound(record))
    // With any other positive status, the button reports the change itself.
    else if (status < 0) showRequestFailed()
  }

  const isScene = svcId === SvcType.svcSceneBtn
  // An offline button is faded and can't be cleared or opened through the box. Scene buttons keep
  // their arrow enabled, so their page can still be opened.
  const isAway = !isOnline(record)
  // Buttons of this type can't go straight from one target to another: once bound, they lose the
  // arrow, the badge and the press handler. Clearing the binding makes target undefined and brings
  // the arrow back.
  const isFixed = svcId === SvcType.svcBindingBtn && !!target
  const open = isFixed ? undefined : () => openBinding(record, target)
  const title = lan_str(isScene ? 'switch_band_scenes' : 'switch_band_device')
  return (
    <View style={isAway && styles.faded}>
      <Row style={styles.title}>
        <RowText>{title}</RowText>
        {isBusy && <ActivityIndicator size="small" color={Colors.green} />}
        {!!target && !isBusy && (
          <Pressable
            role="button"
            disabled={isAway}
            hitSlop={8}
            style={({ pressed }) => [styles.chip, pressed && styles.faded]}
            onPress={() => void run(clear)}
          >
            <Text style={styles.chipText}>{lan_str('switch_clear_band')}</Text>
          </Pressable>
        )}
        {!isFixed && (
          <PictureButton
            label={title}
            picture={ImageRegistry.common.common_list_arrow}
            size={14}
            mirrorInRTL
            disabled={isAway && !isScene}
            style={styles.arrow}
            onPress={open}
          />
        )}
      </Row>
      <Row
        label={target ? name : lan_str('switch_no_band')}
        disabled={isAway}
        style={styles.box}
        onPress={open}
      >
        {target ? (
          <>
            <RowIcon source={picture} />
            <Text style={styles.name} numberOfLines={1}>
              {name}
            </Text>
            {!isFixed && (
              <Image source={ImageRegistry.deviceIcon.icon_scene_bind} style={styles.badge} />
            )}
          </>
        ) : (
          <Text style={styles.none}>{lan_str('switch_no_band')}</Text>
        )}
      </Row>
    </View>
  )
}

const styles = StyleSheet.create({
  faded: { opacity: 0.4 },
  title: { borderBottomWidth: 0 },
  // Aligns the arrow with those of other rows.
  arrow: { marginEnd: -Space.l },
  chip: {
    minHeight: 28,
    justifyContent: 'center',
    paddingHorizontal: Space.m,
    borderRadius: Radius.pill,
    backgroundColor: Colors.filter_bg_sl,
  },
  chipText: { ...Type.small, color: Colors.greenText },
  box: {
    minHeight: Height.row,
    marginHorizontal: Space.l,
    marginBottom: Space.l,
    borderBottomWidth: 0,
    borderRadius: Radius.tile,
    backgroundColor: Colors.grayBgColor,
    opacity: 1,
  },
  name: { ...Type.row, flex: 1 },
  badge: { width: 18, height: 18 },
  none: { ...Type.body, flex: 1, color: Colors.threeFsColor, textAlign: 'center' },
})
