import { Navigation, type NavigationHandle } from '@velmora/framework/components';
import { coreMessageTables, InternationalSupport } from '@velmora/framework/texts';
import { type Ref, useMemo } from 'react';
import { IntlProvider, useIntl } from 'react-intl';

import type { PageView } from '../book/pageViews.ts';

interface PageBarProps {
  ref: Ref<NavigationHandle>;
  views: readonly PageView[];
  current: PageView;
  nameView: (view: PageView) => string;
  isRightToLeft: boolean;
  isHidden: boolean;
  onTurn: (view: { id: string }) => void;
}

/** The links to the neighbouring pages, on the sides where these lie. */
export function PageBar(props: PageBarProps) {
  const { ref, views, current, nameView, isRightToLeft, isHidden, onTurn } = props;
  const intl = useIntl();
  const pages = useMemo(() => {
    // Named when they are looked at: a long book has thousands.
    const inOrder = views.map((view) => ({
      id: view.id,
      get title() {
        return nameView(view);
      },
    }));
    return isRightToLeft ? inOrder.toReversed() : inOrder;
  }, [views, nameView, isRightToLeft]);

  const bar = (
    <Navigation
      ref={ref}
      pagePlayList={pages}
      currentPageId={current.id}
      onPageRequest={onTurn}
      hide={isHidden}
    />
  );
  if (!isRightToLeft) return bar;
  // The page that lies to the left comes next in such a book.
  const { previous, next } = new InternationalSupport(coreMessageTables, intl.locale).getMessages();
  const messages = { ...intl.messages, previous: next, next: previous } as typeof intl.messages;
  return (
    <IntlProvider locale={intl.locale} messages={messages}>
      {bar}
    </IntlProvider>
  );
}
