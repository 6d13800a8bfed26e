import { useLayoutEffect } from 'react'

import { handBack, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { HeaderButton, NamePage } from '@/ui'

import { changeProfile } from './requests'

const LONGEST = 16

export function NicknameView({ route, navigation }: ScreenProps<'Mine_ChangeNickName'>) {
  const whenOnTop = useWhenOnTop()
  useLayoutEffect(() => {
    navigation.setOptions({
      headerLeft: () => <HeaderButton label={lan_str('app_cancel')} onPress={navigation.goBack} />,
    })
  }, [navigation])

  async function save(nickname: string) {
    if (await changeProfile({ nickname }))
      whenOnTop(() => handBack('Mine_Info', { newNick: nickname }))
  }
  return <NamePage former={route.params.nick} maxLength={LONGEST} onSave={save} />
}
