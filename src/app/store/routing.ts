/*
 * Chooses the store action for an attribute push by looking at its first item only; further items
 * don't affect the choice. Pushes that match no special case are wrapped unchanged, so none is
 * dropped here.
 */
import { type AttrReport } from '@/platform/bridge'
import { HOUSE_ATTR } from '@/platform/bridge/wire'

import { AppRunTime } from '../utils/appRunTime'

import { type Action } from './actionTypes'
import { type Report } from './reports'
import { listOf, structured } from './values'

const DEVLIST_SETTLED = 2000

export const reported = (data: Report): Action => ({ type: 'REPORTATTRS', data })

const isRemoval = (value: unknown) =>
  Number(structured<{ operate?: unknown }>(value)?.operate) === 3

/** The first item of an attribute push tells which way it takes into the device map. */
export function request_updatesvcAttributes(report: AttrReport): Action {
  // Optional chaining covers a missing or empty `attrsInfo`, which then fails the service check
  // below.
  const first = report.attrsInfo?.[0]
  if (first?.svcId !== '103') return reported(report)
  const { attrId, attrValue } = first
  const list = { res: listOf<never>(attrValue), gwID: report.devId }
  switch (attrId) {
    case HOUSE_ATTR.rooms:
      // A room push without a value, or with `operate` 3, takes the plain route instead of
      // `REQ_CHANGEROOM`.
      if (attrValue === undefined || isRemoval(attrValue)) return reported(report)
      return { type: 'REQ_CHANGEROOM', data: report }
    case HOUSE_ATTR.features:
      return reported({ action: 'REPORT_FEATURESLIST', ...list })
    case HOUSE_ATTR.attributes:
      // Calling this function has a side effect: the id is set 2000 ms later, and a further push
      // doesn't cancel the earlier timer.
      setTimeout(() => (AppRunTime.loadedGwId = report.devId), DEVLIST_SETTLED)
      return reported({ action: 'REPORT_ATTRLIST', ...list })
    default:
      return reported(report)
  }
}
