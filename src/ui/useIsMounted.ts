import { useCallback, useEffect, useRef } from 'react'

/** Tells whether its view is still there: a reply that comes after that leads nowhere. */
export function useIsMounted() {
  const isOpen = useRef(true)
  useEffect(() => {
    isOpen.current = true
    return () => void (isOpen.current = false)
  }, [])
  return useCallback(() => isOpen.current, [])
}
