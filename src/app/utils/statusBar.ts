import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { StatusBar } from 'react-native'

/** Light text in the status bar while the screen is focused, for screens with a dark top. */
export const useLightStatusBar = () =>
  useFocusEffect(
    useCallback(() => {
      StatusBar.setBarStyle('light-content')
      return () => StatusBar.setBarStyle('dark-content')
    }, []),
  )
