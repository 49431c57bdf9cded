import { observer } from 'mobx-react-lite';
import { Suspense } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { isFixedBook } from '../book/openBook.ts';
import { stepSize } from '../book/viewSettings.ts';
import { useShortcuts } from '../keys/useShortcuts.ts';
import { pageImages } from '../pdf/pageImages.ts';
import { PAGE_KINDS } from './pageKinds.table.tsx';
import { StyleOptions } from './StyleOptions.tsx';
import { ViewMenu } from './ViewMenu.tsx';

/** How the open book is seen, by menu and by keys. */
export const ViewTool = observer(function ViewTool() {
  const { book, pages, style, changeStyle, settings, changeSettings } = useBookSession();
  const isFixed = isFixedBook(book);
  const { ViewOptions } = PAGE_KINDS[book.pageKind];
  const size = typeof settings.size === 'number' ? settings.size : pageImages.seen.percent;
  const change = (changed: number | undefined) => changed && changeSettings({ size: changed });
  useShortcuts(
    {
      larger: () => change(stepSize(size, true)),
      smaller: () => change(stepSize(size, false)),
      ownSize: () => change(100),
    },
    pages,
  );
  return (
    <ViewMenu size={size} isSpread={settings.isSpread} isFixed={isFixed} onChange={changeSettings}>
      <Suspense>{ViewOptions && <ViewOptions />}</Suspense>
      <StyleOptions {...style} hasFonts={!isFixed} onChange={changeStyle} />
    </ViewMenu>
  );
});
