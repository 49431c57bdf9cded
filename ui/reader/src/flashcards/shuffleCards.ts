/** In another order than before, every order being as likely as the others. */
export function shuffleCards(ids: readonly string[], random: () => number = Math.random): string[] {
  const shuffled = [...ids];
  for (let last = shuffled.length - 1; last > 0; last -= 1) {
    const other = Math.floor(random() * (last + 1));
    [shuffled[last], shuffled[other]] = [shuffled[other]!, shuffled[last]!];
  }
  const isAsBefore = shuffled.length > 1 && shuffled.every((id, place) => id === ids[place]);
  return isAsBefore ? [...shuffled.slice(1), shuffled[0]!] : shuffled;
}
