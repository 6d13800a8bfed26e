/** Spread on a view: neither the keyboard nor a screen reader finds what is in it. */
export const inertProps = { 'aria-hidden': true, inert: true }
