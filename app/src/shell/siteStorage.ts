import type { PageSession } from './pageSession.ts';

/** Removes service workers, which could answer the origin's requests in this process's place. Pages have caches, too. */
export async function clearWorkers(page: PageSession, origin: string): Promise<void> {
  await page.send('Storage.clearDataForOrigin', { origin, storageTypes: 'service_workers' });
}

/** Removes all that the site keeps, by itself and in frames of the application. */
export async function clearSite(page: PageSession, host: string, origin: string): Promise<void> {
  // Asked by origin, the browser would leave what belongs to frames.
  for (const storageKey of [`http://${host}/`, `http://${host}/^0${origin}`]) {
    await page.send('Storage.clearDataForStorageKey', { storageKey, storageTypes: 'all' });
  }
}
