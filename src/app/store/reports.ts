import {
  type AttrItem,
  type AttrReport,
  type FeatureReply,
  type OnlineReport,
  type SevMapUpdate,
} from '@/platform/bridge'

/** Entry of a full sync. The gateway only sends entries that differ from the phone's data. */
export interface ListItem {
  devId: string
  ep: number
  hash: string
  /** 1 or 3: merge the entry; 2: the endpoint was removed; others: unchanged. */
  flag: number
  attrs?: unknown
}

/** `attrs` holds the allowed values by attribute id. */
export interface FeatureListItem extends ListItem {
  attrs?: Record<string, unknown>
}

export interface AttrListItem extends ListItem {
  attrs?: Pick<AttrItem, 'attrId' | 'attrValue'>[]
}

/** Anything in the worker's queue: a report from the gateway, or a list that was requested. */
export type Report =
  | (AttrReport & { action?: undefined })
  | { action: 'updateFeature'; res: FeatureReply }
  | { action: 'devOnlineUpdate'; res: OnlineReport }
  | { action: 'REPORT_FEATURESLIST'; res: FeatureListItem[]; gwID: string }
  | { action: 'REPORT_ATTRLIST'; res: AttrListItem[]; gwID: string }
  | { action: 'request_devlist'; gwID: string }
  /** A requested list; it is newer than the reports that were queued before it. */
  | { action: 'houseList'; res: SevMapUpdate }
