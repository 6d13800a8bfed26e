import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { gwActions } from '@/app/actions'
import { GatewayDataUtil } from '@/app/gateway/gatewayData'
import { LoginProcessUtil } from '@/app/sign-in/loginProcess'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { log } from '@/platform/log'
import { Colors } from '@/ui/colors'
import { EmptyState } from '@/ui/rows/emptyState'
import { ErrorBoundary } from '@/ui/errorBoundary'
import { customize } from '@/ui/pictures/customize'

/**
 * Clears the cached data of the house at once: if these data caused the error, the next start of
 * the app would fail too. The data are loaded again from the gateway.
 */
function noteFailure(error: unknown) {
  log.error(`a screen could not be drawn: ${error instanceof Error ? error.stack : error}`)
  GatewayDataUtil.clearGatewayData()
  store.dispatch(gwActions.request_house_members([]))
}

/** Reloads the data of the house after an error. Otherwise they are only loaded when a link connects. */
function readHome() {
  const { appState, gwStore } = store.getState()
  if (gwStore.houseInfo.houseId) void LoginProcessUtil.getHouseMembers(gwStore.houseInfo.houseId)
  if (appState.mqttState) void GatewayDataUtil.requestGatewayData()
}

/** Error boundary of the whole app: offers a restart when a screen fails to render. */
export const RootErrorBoundary = ({ children }: { children: ReactNode }) => (
  <ErrorBoundary
    onError={noteFailure}
    instead={(restart) => (
      <View role="alert" style={styles.page}>
        <EmptyState
          picture={customize.no_house_illustration}
          text={lan_str('lumeo_notResponse')}
          action={{
            label: lan_str('device_reboot'),
            onPress: () => {
              restart()
              readHome()
            },
          }}
        />
      </View>
    )}
  >
    {children}
  </ErrorBoundary>
)

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.white } })
