import {
  type AttrItem,
  type AttrReport,
  type FeatureReply,
  type OnlineReport,
  type SevMapUpdate,
} from '@/platform/bridge'

/** An entry of the lists that a gateway sends to bring a phone up to date. */
export interface ListItem {
  devId: string
  ep: number
  hash: string
  /** 1 and 3: to be merged, 2: the endpoint is gone, anything else: unchanged. */
  flag: number
  attrs?: unknown
}

/** Allowed values by attribute id. */
export interface FeatureListItem extends ListItem {
  attrs?: Record<string, unknown>
}

export interface AttrListItem extends ListItem {
  attrs?: Pick<AttrItem, 'attrId' | 'attrValue'>[]
}

/** Everything that tells of the home, as it waits in the worker's queue. */
export type Report =
  | (AttrReport & { action?: undefined })
  | { action: 'updateFeature'; res: FeatureReply }
  | { action: 'devOnlineUpdate'; res: OnlineReport }
  | { action: 'REPORT_FEATURESLIST'; res: FeatureListItem[]; gwID: string }
  | { action: 'REPORT_ATTRLIST'; res: AttrListItem[]; gwID: string }
  | { action: 'request_devlist'; gwID: string }
  /** A list that was asked for; what was reported before it is older. */
  | { action: 'houseList'; res: SevMapUpdate }
