/** Brings the entries of the pages into view. */
export function handleScroll(pageIds: readonly string[]): void {
  const selector = pageIds.map((id) => `.${CSS.escape(pageClass(id))}`).join();
  const entry = selector && document.querySelector('.resource-data-container')?.querySelector(selector);
  if (entry) entry.scrollIntoView({ block: 'nearest' });
}

/** Another tab is read from its top. */
export function handleScrollOnTabChange(): void {
  document.querySelector('.resource-data-container')?.parentElement?.scrollTo({ top: 0 });
}

export function pageClass(pageId: string): string {
  return `pageId-${pageId}`;
}
