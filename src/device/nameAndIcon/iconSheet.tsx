/*
 * Puts the draft from `useNameAndIcon` into a modal sheet: the text field and the tick box edit it
 * here, and `IconLibrary` picks its icon. The parent opens the sheet through its ref, which also
 * starts loading the icons. Saving goes through the draft, and the sheet closes by itself only if
 * that succeeds. Cancel and escape close it without saving.
 */
import { useImperativeHandle, useRef, type Ref } from 'react'
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native'

import { useAppSelector } from '@/app/store'
import { isRTL, lan_str, type TextKey } from '@/i18n'
import {
  CheckMark,
  Colors,
  HeaderButton,
  Pressable,
  SheetHeader,
  Text,
  TextInput,
  TitledModalBox,
  Type,
  useFrame,
  type ModalControl,
} from '@/ui'

import { pictureOf } from '../pictureOf'
import { roomOf } from '../rooms/roomLabel'

import { IconLibrary } from './iconLibrary'
import { useNameAndIcon } from './useNameAndIcon'

/** Space that stays free above the sheet. */
const TOP_GAP = 150

/**
 * `epNum` is compared with undefined throughout, so endpoint 0 would count as a service too.
 */
interface IconSheetProps {
  ref?: Ref<ModalControl>
  devId: string
  /** Endpoint of the service to edit; if omitted, the device itself is edited. */
  epNum?: number
  /**
   * If omitted, the title depends on whether a device or a service is edited.
   */
  title?: TextKey
  /**
   * Called after a successful save, just before the sheet closes; neither cancelling nor a failed
   * save calls it.
   */
  onSaved?(): void
}

/**
 * Sheet to change the icon and name of a device or a service. Unsaved edits of a device survive
 * closing the sheet; those of a service are dropped.
 */
export function IconSheet({
  ref,
  devId,
  epNum,
  title = epNum === undefined ? 'device_details_set_icon' : 'device_details_choose_icon',
  onSaved,
}: IconSheetProps) {
  // The inner modal's own control. The parent gets a different handle, because opening involves
  // more than showing the modal.
  const sheet = useRef<ModalControl>(null)
  const { height } = useFrame()
  // The draft is state of this component, not of the modal's content, so it lasts as long as
  // `IconSheet` stays mounted.
  const look = useNameAndIcon(devId, epNum)
  // Needed only for the preview of a service, which puts the room before the name as typed so far.
  const room = useAppSelector(({ devStore }) => roomOf(look.record, devStore))

  // Has no dependency list, so the handle is renewed with each render and `open` loads with the
  // current record and language.
  useImperativeHandle(ref, () => ({
    open() {
      // Not awaited: the sheet appears at once, with a spinner in the library on first use. Later
      // loads keep showing the known icons until new ones arrive, and also if the request fails.
      void look.load()
      sheet.current?.open()
    },
    close: (then) => sheet.current?.close(then),
  }))

  const close = () => sheet.current?.close()
  async function save() {
    // On failure the sheet stays open, so that the user can correct the draft and try again. A
    // name already in use is reset by the draft itself, which also raises the notice shown below.
    if (!(await look.save())) return
    onSaved?.()
    sheet.current?.close()
  }

  // A name of spaces alone can't be saved, but trimming serves this check only: the name is saved
  // as typed. During a save a spinner replaces the button, so it can't be pressed twice.
  const canSave = !!look.name.trim() && !look.isSaving

  return (
    <TitledModalBox
      ref={sheet}
      cancelable={false}
      needScroll
      titleStr={lan_str(title)}
      onEscape={close}
      containerStyle={{ height: height - TOP_GAP, backgroundColor: Colors.grayBgColor }}
      titleElement={
        <View style={styles.bar}>
          <SheetHeader
            title={lan_str(title)}
            start={<HeaderButton label={lan_str('app_cancel')} onPress={close} />}
            end={
              look.isSaving ? (
                <ActivityIndicator color={Colors.green} style={styles.saving} />
              ) : (
                <HeaderButton label={lan_str('house_fulfill')} disabled={!canSave} onPress={save} />
              )
            }
          />
        </View>
      }
    >
      <View style={styles.card}>
        <Image source={pictureOf(look.icon)} style={styles.icon} resizeMode="contain" />
        <TextInput
          aria-label={lan_str('mine_name')}
          value={look.name}
          maxLength={look.maxLength}
          onChangeText={look.type}
          returnKeyType="done"
          style={[styles.name, isRTL && styles.fromRight]}
        />
      </View>
      {epNum !== undefined && (
        <Text style={styles.preview} numberOfLines={2}>{`[${room}] ${look.name}`}</Text>
      )}
      <Pressable
        role="checkbox"
        aria-checked={look.takesIconName}
        style={styles.tick}
        onPress={look.toggleIconName}
      >
        <CheckMark value={look.takesIconName} size={18} />
        <Text style={styles.tickText}>{lan_str('device_icon_library')}</Text>
      </Pressable>
      <Text style={styles.caption}>{lan_str('device_details_icon')}</Text>
      <IconLibrary look={look} />
      {look.isNameTaken && (
        <View style={styles.notice}>
          <Text role="alert" style={styles.noticeText}>
            {lan_str('device_name_presence')}
          </Text>
        </View>
      )}
    </TitledModalBox>
  )
}

/**
 * The notice covers the content of the sheet but lets touches through, so the fields below remain
 * usable while it is shown.
 */
const styles = StyleSheet.create({
  bar: { backgroundColor: Colors.white },
  saving: { marginHorizontal: 20 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    margin: 16,
    marginBottom: 4,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: Colors.white,
  },
  icon: { width: 40, height: 40 },
  name: { ...Type.row, flex: 1, height: 56, borderBottomWidth: 1 },
  fromRight: { textAlign: 'right' },
  tick: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 16,
  },
  tickText: { flexShrink: 1, fontSize: 14 },
  preview: { marginTop: 4, marginHorizontal: 16, color: Colors.threeFsColor, fontSize: 13 },
  caption: { margin: 16, marginTop: 8, marginBottom: 8, color: Colors.threeFsColor, fontSize: 13 },
  notice: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  noticeText: {
    overflow: 'hidden',
    paddingHorizontal: 18,
    paddingVertical: 10,
    borderRadius: 20,
    color: Colors.white,
    backgroundColor: Colors.black70,
  },
})
