import { useRef, useState } from 'react'
import { Image, StyleSheet } from 'react-native'

import { NavigationService, useResult, type ScreenProps } from '@/app/navigation'
import { lan_str, listText } from '@/i18n'
import { Page, Row, RowArrow, RowText, RowValue, Section, useBusy, type ModalControl } from '@/ui'

import { PhotoSheet, type PhotoSource } from '../photos/photoSheet'
import { photoFrom } from '../photos/photoSource'

import { changeAvatar } from './requests'

export interface ProfileParams {
  nick: string
  avatar: string
  /** New nickname, passed back by the screen on which the user changes it. */
  newNick?: string
}

/** Editor for the user's profile picture and nickname, which other users see. */
export function ProfileView({ route }: ScreenProps<'Mine_Info'>) {
  const [nick, setNick] = useState(route.params.nick)
  const [avatar, setAvatar] = useState(route.params.avatar)
  const [isBusy, run] = useBusy()
  const sheet = useRef<ModalControl>(null)
  useResult(route, 'newNick', setNick)

  async function change(source: PhotoSource) {
    const photo = await photoFrom(source)
    if (photo && (await changeAvatar(photo))) setAvatar(photo.path)
  }

  return (
    <Page title={lan_str('mine_personal_center')}>
      <Section>
        <Row label={lan_str('mine_avatar')} disabled={isBusy} onPress={() => sheet.current?.open()}>
          <RowText>{lan_str('mine_avatar')}</RowText>
          {!!avatar && <Image source={{ uri: avatar }} style={styles.avatar} />}
          <RowArrow />
        </Row>
        <Row
          label={listText([lan_str('mine_nickname'), nick])}
          onPress={() => NavigationService.navigate('Mine_ChangeNickName', { nick })}
        >
          <RowText>{lan_str('mine_nickname')}</RowText>
          <RowValue>{nick}</RowValue>
          <RowArrow />
        </Row>
      </Section>
      <PhotoSheet ref={sheet} onChoose={(source) => void run(() => change(source))} />
    </Page>
  )
}

const styles = StyleSheet.create({ avatar: { width: 30, height: 30, borderRadius: 6 } })
