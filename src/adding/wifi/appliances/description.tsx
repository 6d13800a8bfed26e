import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { UrlView } from '@/platform/urlView'
import { HtmlView } from '@/platform/htmlView'
import { Button, Page, shieldLastPress } from '@/ui'

import { DoneCheckbox } from '../../done'

/** Page with the maker's instructions on how to get an appliance ready for the Wi-Fi setup. */
export function DescriptionView({ route, navigation }: ScreenProps<'Device_Add_JD_ProductDesc'>) {
  const { descInfo = '', ...appliance } = route.params
  const [step, setStep] = useState(0)
  const [isDone, setDone] = useState(false)
  const isText = typeof descInfo === 'string'
  const address = isText ? undefined : descInfo[step]?.h5_url
  const isLast = isText || step >= descInfo.length - 1

  function goOn() {
    if (isLast) return navigation.push('Device_Add_JD_BindResult', appliance)
    shieldLastPress()
    setStep(step + 1)
  }

  return (
    <Page
      noScrollView
      title={appliance.title}
      foot={
        <>
          <DoneCheckbox label={lan_str('device_wifi_set_ok')} isDone={isDone} onChange={setDone} />
          <Button label={lan_str('smart_next_step')} disabled={!isDone} onPress={goOn} />
        </>
      }
    >
      <View style={styles.page}>
        {isText ? !!descInfo && <HtmlView html={descInfo} /> : null}
        {/* The `key` remounts `UrlView` for each step, as on phones `UrlView` reads its `url`
            only once. */}
        {address && <UrlView key={address} url={address} />}
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
})
