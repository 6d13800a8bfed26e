/*
 * Turns an attribute report into the action that the store handles: a room change, one of two list
 * syncs, or a plain report as the fallback. Besides returning the action, an attribute list also
 * starts a timer that later sets `AppRunTime.loadedGwId`.
 */
import { type AttrReport } from '@/platform/bridge'
import { HOUSE_ATTR } from '@/platform/bridge/wire'

import { AppRunTime } from '../utils/appRunTime'

import { type Action } from './actionTypes'
import { type Report } from './reports'
import { SvcType } from './svcType'
import { parseList, parseJson } from './values'

const DEVLIST_SETTLED = 2000

export const reportReceived = (data: Report): Action => ({ type: 'REPORTATTRS', data })

/**
 * `Number` makes '3' count like 3; a missing `operate` gives NaN and is no removal.
 */
const isRemoval = (value: unknown) => Number(parseJson<{ operate?: unknown }>(value)?.operate) === 3

/**
 * Creates the action for an attribute report. The report's first attribute decides which action it
 * is.
 */
export function request_updatesvcAttributes(report: AttrReport): Action {
  // A report without attributes gives undefined here and is passed on unchanged.
  const first = report.attrsInfo?.[0]
  if (first?.svcId !== SvcType.svcGateway) return reportReceived(report)
  const { attrId, attrValue } = first
  const list = { res: parseList<never>(attrValue), gwID: report.devId }
  switch (attrId) {
    case HOUSE_ATTR.rooms:
      if (attrValue === undefined || isRemoval(attrValue)) return reportReceived(report)
      return { type: 'REQ_CHANGEROOM', data: report }
    case HOUSE_ATTR.features:
      return reportReceived({ action: 'REPORT_FEATURESLIST', ...list })
    case HOUSE_ATTR.attributes:
      // The delay runs from the creation of the action, not from its merge into the store.
      setTimeout(() => (AppRunTime.loadedGwId = report.devId), DEVLIST_SETTLED)
      return reportReceived({ action: 'REPORT_ATTRLIST', ...list })
    default:
      return reportReceived(report)
  }
}
