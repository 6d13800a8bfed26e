import { useCallback, useEffect, useRef } from 'react'

/**
 * Returns a function that checks whether the component is still mounted: for responses that may
 * arrive after unmount.
 */
export function useIsMounted() {
  const isOpen = useRef(true)
  useEffect(() => {
    isOpen.current = true
    return () => void (isOpen.current = false)
  }, [])
  return useCallback(() => isOpen.current, [])
}
