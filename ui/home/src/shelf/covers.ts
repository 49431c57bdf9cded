const CACHE = 'book-covers';

const known = new Map<string, Promise<string>>();
const loaded = new Map<string, string>();

/** The address of a cover that has loaded: it is there with the first picture of the screen. */
export function findCover(address: string): string | undefined {
  return loaded.get(address);
}

/** An address from which the cover loads at once, with a network or without, after it was loaded once. */
export function loadCover(address: string): Promise<string> {
  const loading = known.get(address) ?? readCover(address);
  known.set(address, loading);
  loading.then(
    (picture) => loaded.set(address, picture),
    // Another attempt may find a network.
    () => known.delete(address),
  );
  return loading;
}

async function readCover(address: string): Promise<string> {
  const cache = await caches.open(CACHE);
  const kept = await cache.match(address);
  if (kept) return URL.createObjectURL(await kept.blob());
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The cover can't be loaded (${answer.status}): ${address}`);
  const picture = await answer.blob();
  // Nobody waits for the disk, and without room on it the cover is shown all the same.
  cache.put(address, new Response(picture)).catch(console.warn);
  return URL.createObjectURL(picture);
}
