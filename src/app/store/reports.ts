import {
  type AttrItem,
  type AttrReport,
  type FeatureReply,
  type OnlineReport,
  type SevMapUpdate,
} from '@/platform/bridge'

/**
 * Entry of a delta sync: the phone sends the hashes of its data, and the gateway returns the
 * entries that differ.
 */
export interface ListItem {
  devId: string
  ep: number
  hash: string
  /** 1 or 3: merge the entry; 2: the endpoint was removed; others: unchanged. */
  flag: number
  attrs?: unknown
}

/** `attrs` maps each attribute id to the values that are allowed for the attribute. */
export interface FeatureListItem extends ListItem {
  attrs?: Record<string, unknown>
}

export interface AttrListItem extends ListItem {
  attrs?: Pick<AttrItem, 'attrId' | 'attrValue'>[]
}

/**
 * Item of the queue that merges data into the store: a report from the gateway, or the reply to a
 * request for a list.
 */
export type Report =
  | (AttrReport & { action?: undefined })
  | { action: 'updateFeature'; res: FeatureReply }
  | { action: 'devOnlineUpdate'; res: OnlineReport }
  | { action: 'REPORT_FEATURESLIST'; res: FeatureListItem[]; gwID: string }
  | { action: 'REPORT_ATTRLIST'; res: AttrListItem[]; gwID: string }
  | { action: 'request_devlist'; gwID: string }
  /**
   * Reply to a request for a list. It goes through the queue like a report: stored directly, it
   * would be overwritten by older reports that are still in the queue.
   */
  | { action: 'houseList'; res: SevMapUpdate }
