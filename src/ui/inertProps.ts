/** Props that hide a view and its content from keyboard focus and screen readers. */
export const inertProps = { 'aria-hidden': true, inert: true }
