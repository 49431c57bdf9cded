import { fetchStoredFile } from './bookmarks.ts';

/** What the printed pages are called, by page number from 1. */
export type PageLabels = Record<string, string | undefined>;

/** Fails when there is no such file, or one that holds no labels. */
export async function readPageLabels(address: string): Promise<PageLabels> {
  const labels: unknown = await (await fetchStoredFile(address)).json();
  if (typeof labels !== 'object' || labels === null) throw new Error(`${address} holds no page labels.`);
  const texts = Object.entries(labels).filter(([, label]) => ['string', 'number'].includes(typeof label));
  return Object.fromEntries(texts.map(([page, label]) => [page, String(label)]));
}
