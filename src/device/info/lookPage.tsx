/*
 * Lets the user choose an icon and a name for a device or for one of its endpoints. Both pages
 * wrap the same `LookForm`, which keeps the unsaved values in `useNameAndIcon`. They differ in the
 * endpoint, the length limit and what follows a save. The form calls `onSaved` after a successful
 * save, so a failed one leaves it open with what was entered.
 */
import { useEffect, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Colors, HeaderButton, Page, Radius, Space, TextField } from '@/ui'

import { IconLibrary } from '../nameAndIcon/iconLibrary'
import { useNameAndIcon, type DeviceIcon } from '../nameAndIcon/useNameAndIcon'
import { pictureOf } from '../pictureOf'

export interface DeviceLookParams {
  deviceType: string
  devId: string
  subIcon: string
  language?: string
  refresh?(name: string, icon: string): void
}

export interface ServiceLookParams {
  devId: string
  epNum: number
  svcId: string
  svcIcon: string
}

interface LookFormProps {
  devId: string
  epNum?: number
  /**
   * Limit set by the page. The text field takes the smaller of this and the limit of the hook: 20
   * here and 16 there would allow 16 characters.
   */
  maxLength: number
  onSaved(name: string, icon: string): void
}

/** Form to change a name and an icon. Selecting an icon also replaces the name. */
function LookForm({ devId, epNum, maxLength, onSaved }: LookFormProps) {
  const look = useNameAndIcon(devId, epNum)
  // The field starts empty, even if the hook already holds a name, until the user types or selects
  // an icon. An empty name disables the save button, so one of the two has to happen before a
  // save.
  const [isTouched, setTouched] = useState(false)
  const name = isTouched ? look.name : ''
  const whenOnTop = useWhenOnTop()
  const { load } = look
  // Load the icons once: the form always stays on the same device.
  useEffect(() => void load(), []) // eslint-disable-line react-hooks/exhaustive-deps

  function type(text: string) {
    setTouched(true)
    look.type(text)
  }
  // Takes the place of `look.pick` in the object that `IconLibrary` gets, so a choice there also
  // reaches the name field. The icon's text is cut to the limit of the hook before it becomes the
  // name.
  function pick(icon: DeviceIcon) {
    setTouched(true)
    look.pick(icon)
    look.type(icon.value.slice(0, look.maxLength))
  }
  async function save() {
    if (await look.save()) whenOnTop(() => onSaved(look.name, look.icon))
  }

  return (
    <Page
      title={lan_str('device_set_name')}
      headerEnd={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={!name || look.isSaving}
          onPress={() => void save()}
        />
      }
      contentStyle={styles.content}
    >
      <IconLibrary look={{ ...look, pick }} />
      <View style={styles.card}>
        <Image source={pictureOf(look.icon)} style={styles.icon} resizeMode="contain" />
        <TextField
          isName
          placeholder={lan_str('device_enter_name')}
          value={name}
          maxLength={Math.min(maxLength, look.maxLength)}
          error={look.isNameTaken ? lan_str('device_name_presence') : undefined}
          onChangeText={type}
        />
      </View>
    </Page>
  )
}

export const DeviceLookPage = ({ route, navigation }: ScreenProps<'Device_Set'>) => (
  <LookForm
    devId={route.params.devId}
    maxLength={20}
    onSaved={(name, icon) => {
      // Hands over the new values before the page closes, if the caller passed a callback.
      route.params.refresh?.(name, icon)
      navigation.goBack()
    }}
  />
)

/**
 * Passes an endpoint, so the form works on that part of the device. The caller gets no new values
 * back, as these parameters have no callback.
 */
export const ServiceLookPage = ({ route, navigation }: ScreenProps<'SubDev_Set'>) => (
  <LookForm
    devId={route.params.devId}
    epNum={Number(route.params.epNum)}
    maxLength={12}
    onSaved={navigation.goBack}
  />
)

const styles = StyleSheet.create({
  content: { gap: Space.l, paddingTop: Space.l },
  card: {
    gap: Space.m,
    marginHorizontal: Space.l,
    padding: Space.l,
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
  },
  icon: { alignSelf: 'center', width: 50, height: 50 },
})
