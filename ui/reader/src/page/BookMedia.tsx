import { PageMedia } from '@velmora/media/mount';

import type { PageToolProps } from './pageToolProps.ts';

/** The players of a page, in the reader's language. */
export function BookMedia({ page, isShown }: PageToolProps) {
  return <PageMedia page={page.document} isShown={isShown} locale={document.documentElement.lang} />;
}
