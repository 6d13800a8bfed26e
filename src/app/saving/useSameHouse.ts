import { useState } from 'react'

import { currentGatewayId } from '../gateway/requests'

/**
 * Returns a function that checks whether the current house is still the one in which the page was
 * opened. Otherwise the page's edits must not be saved.
 */
export function useSameHouse() {
  const [gateway] = useState(currentGatewayId)
  return () => gateway === currentGatewayId()
}
