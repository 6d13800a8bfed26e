/**
 * Truncates a name that somebody else has chosen, so that a long one doesn't push the rest of the
 * sentence out of sight.
 */
export function truncateName(name = '', longest = 40) {
  const letters = [...name]
  return letters.length > longest ? `${letters.slice(0, longest).join('')}...` : name
}
