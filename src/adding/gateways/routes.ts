import { type Route } from '@/app/navigation'

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Device_QRScan: { dataMigrate?: boolean; canInput?: string } | undefined
  }
}

export const routes: Route[] = [
  {
    name: 'Device_QRScan',
    getComponent: () => require('./newGatewayScanner').NewGatewayScannerView,
  },
]
