import { useNavigation } from '@react-navigation/native'
import { useLayoutEffect } from 'react'

import { NavigationService } from '@/app/navigation'
import { BackButton } from '@/ui'

/** Makes the back button return to "Add device", skipping all pages in between. */
export function useBackToAddDevice(isWanted = true) {
  const navigation = useNavigation()
  useLayoutEffect(() => {
    if (!isWanted) return
    navigation.setOptions({
      headerLeft: () => <BackButton onPress={() => NavigationService.navigate('Device_Add')} />,
    })
  }, [isWanted, navigation])
}
