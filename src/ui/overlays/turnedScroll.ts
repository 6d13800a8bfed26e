/** Needed only in browsers: phones scroll rotated views by themselves. */
export function useTurnedScroll(_isTurned: boolean) {}
