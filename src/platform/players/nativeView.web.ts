import { type ComponentType } from 'react'

/** Browsers have none of the makers' players. */
export const nativeView = (): ComponentType<object> | undefined => undefined

export const tellNative = () => undefined
