import { NavigationService, type ScreenProps } from '@/app/navigation'
import { NamePage } from '@/ui'

import { changeProfile } from './requests'

const LONGEST = 16

export function NicknameView({ route }: ScreenProps<'Mine_ChangeNickName'>) {
  async function save(nickname: string) {
    if (await changeProfile({ nickname }))
      NavigationService.navigate('Mine_Info', { newNick: nickname } as never)
  }
  return <NamePage former={route.params.nick} maxLength={LONGEST} onSave={save} />
}
