/*
 * Sets up the navigation container with its theme, text direction and the root switch. The start
 * screen is part of this bundle, while the components of the other two root stacks are obtained
 * through `branchComponent`. The browser hooks run beside the container, and one of them returns a
 * function to be called when the navigation state changes.
 */
import { DefaultTheme, NavigationContainer } from '@react-navigation/native'

import { NavigationService } from '@/app/navigation/navigationService'
import { isRTL, lan_str } from '@/i18n'
import { Colors } from '@/ui/colors'
import { shieldLastPress } from '@/ui/doubleTapShield'

import { AuthLoadingView } from './authLoading'
import { branchComponent, loadBranch } from './loadBranch'
import { createSwitch } from './rootSwitch'
import { useBrowserBack } from './useBrowserBack'
import { useBrowserFocus } from './useBrowserFocus'
import { useBrowserKeys } from './useBrowserKeys'
import { useBrowserMouse } from './useBrowserMouse'
import { useBrowserReach } from './useBrowserReach'

const Root = createSwitch()

const font = (fontWeight: '400' | '500' | '600' | '700') => ({ fontFamily: 'System', fontWeight })

const theme = {
  ...DefaultTheme,
  fonts: { regular: font('400'), medium: font('500'), bold: font('600'), heavy: font('700') },
  colors: { ...DefaultTheme.colors, primary: Colors.green, background: Colors.white },
}

// Done when the module loads, thus before the start screen mounts and asks `NavigationService` to
// prepare a root stack.
NavigationService.setBranchLoader(loadBranch)
/**
 * One lasting function: React would detach and attach an inline ref callback again at each render.
 */
const setContainer = NavigationService.setTopLevelNavigator

/** Three root stacks, one shown at a time: start, sign-in and main screens. */
export function AppNavigator() {
  useBrowserBack()
  useBrowserKeys()
  useBrowserMouse()
  useBrowserReach()
  // May be undefined, hence the optional call in `onStateChange`.
  const settleFocus = useBrowserFocus()
  return (
    <NavigationContainer
      ref={setContainer}
      theme={theme}
      onStateChange={() => {
        shieldLastPress()
        settleFocus?.()
      }}
      direction={isRTL ? 'rtl' : 'ltr'}
      documentTitle={{ formatter: () => lan_str('app_name') }}
    >
      <Root.Navigator>
        <Root.Screen name="AuthLoading" component={AuthLoadingView} />
        <Root.Screen name="Main" getComponent={branchComponent('Main')} />
        <Root.Screen name="Login" getComponent={branchComponent('Login')} />
      </Root.Navigator>
    </NavigationContainer>
  )
}
