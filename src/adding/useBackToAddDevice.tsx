import { useNavigation } from '@react-navigation/native'
import { useLayoutEffect } from 'react'

import { NavigationService } from '@/app/navigation'
import { BackButton } from '@/ui'

/** From its page the arrow leads back to all that can be added, whatever lies between. */
export function useBackToAddDevice(isWanted = true) {
  const navigation = useNavigation()
  useLayoutEffect(() => {
    if (!isWanted) return
    navigation.setOptions({
      headerLeft: () => <BackButton onPress={() => NavigationService.navigate('Device_Add')} />,
    })
  }, [isWanted, navigation])
}
