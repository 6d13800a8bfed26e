/** As much of a name as leaves the rest of its sentence in sight: others choose theirs as long as they like. */
export function truncateName(name = '', longest = 40) {
  const letters = [...name]
  return letters.length > longest ? `${letters.slice(0, longest).join('')}...` : name
}
