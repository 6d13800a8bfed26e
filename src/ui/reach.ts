/** Spread on a view: neither the keyboard nor a screen reader finds what is in it. */
export const unreachable = { 'aria-hidden': true, inert: true }
