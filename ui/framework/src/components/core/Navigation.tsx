import type { MouseEvent, ReactNode, Ref } from 'react';
import {
  useCallback,
  useContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useState,
} from 'react';
import { IntlContext, type IntlShape } from 'react-intl';

import { EventProvider } from '../analytics/EventProvider.tsx';
import { useCoreBuild } from '../build.ts';
import type { Content } from '../content/textFromContent.tsx';
import { icons } from '../icons/icons.tsx';
import { Utilities } from '../utilities/utilities.ts';
import { handleKeyPress } from './keyPress.ts';
import { isDialogOpen } from './openDialog.ts';
import { useCoreMessages } from './useCoreMessages.ts';

export interface PageRecord {
  id: string;
  title: Content;
}

export interface NavigationHandle {
  /** One page on, or back. */
  navigatePage: (isNext: boolean) => void;
  isFirstPage: () => boolean;
  isLastPage: () => boolean;
  determinePageIndex: (pageId: string | undefined, pagePlayList: PageRecord[]) => void;
}

export interface NavigationProps<Page extends PageRecord = PageRecord> {
  pagePlayList?: Page[];
  currentPageId: string;
  /** Shows the page; the bar follows once `currentPageId` has changed. */
  onPageRequest: (page: Page) => void;
  /** Slides the bar out of view. */
  hide?: boolean;
  /** Raises the bar above a media player's. */
  player?: boolean;
  ref?: Ref<NavigationHandle>;
}

export function Navigation<Page extends PageRecord>({
  pagePlayList = [],
  currentPageId,
  onPageRequest,
  hide = false,
  player = false,
  ref,
}: NavigationProps<Page>) {
  const [pageIndex, setPageIndex] = useState(0);
  const { version } = useCoreBuild();
  const labels = useLinkLabels();

  const isFirstPage = () => pageIndex === 0;
  const isLastPage = () => pageIndex === pagePlayList.length - 1;
  const determinePageIndex = useCallback((pageId: string | undefined, pages: PageRecord[]) => {
    const found = pages.findIndex(({ id }) => id === pageId);
    if (found >= 0) setPageIndex(found);
  }, []);
  const navigatePage = (isNext: boolean) => {
    const target = pageIndex + (isNext ? 1 : -1);
    const page = pagePlayList[target];
    if (!page) return;
    onPageRequest(page);
    window.scrollTo(0, 0);
    EventProvider.getEventManager().dispatch({
      category: 'Navigation',
      action: isNext ? 'Next' : 'Prev',
      data: { pageRequested: page },
      contentId: target,
      componentVersion: version,
    });
  };

  useImperativeHandle(ref, () => ({ navigatePage, isFirstPage, isLastPage, determinePageIndex }));
  useLayoutEffect(
    // Not derived from `currentPageId` alone: an unknown page leaves the bar where it was.
    // oxlint-disable-next-line react/set-state-in-effect
    () => determinePageIndex(currentPageId, pagePlayList),
    [determinePageIndex, currentPageId, pagePlayList],
  );

  const navigateByArrow = useEffectEvent((event: KeyboardEvent) => {
    if (event.key !== 'ArrowLeft' && event.key !== 'ArrowRight') return;
    if (isTakenElsewhere(event) || isDialogOpen()) return;
    navigatePage(event.key === 'ArrowRight');
  });
  useEffect(() => {
    const listeners = new AbortController();
    window.addEventListener('keydown', navigateByArrow, listeners);
    return () => listeners.abort();
  }, []);

  const position = hide ? ' nav-down' : player ? ' nav-up' : '';
  const previous = pagePlayList[pageIndex - 1];
  const next = pagePlayList[pageIndex + 1];
  return (
    // The arrow keys go left and right in every language, and so does the bar.
    <div className={`navigation${position}`} dir="ltr" inert={hide}>
      <div className="section prev">
        {previous && (
          <PageLink label={labels.previous} title={previous.title} onFollow={() => navigatePage(false)}>
            <icons.Prev />
            <PageTitle title={previous.title} />
          </PageLink>
        )}
      </div>
      <div className="separator" />
      <div className="section next">
        {next && (
          <PageLink label={labels.next} title={next.title} onFollow={() => navigatePage(true)}>
            <PageTitle title={next.title} />
            <icons.Next />
          </PageLink>
        )}
      </div>
    </div>
  );
}

interface PageLinkProps {
  label: string;
  title: Content;
  onFollow: () => void;
  children: ReactNode;
}

function PageLink({ label, title, onFollow, children }: PageLinkProps) {
  const followByMouse = ({ detail, currentTarget }: MouseEvent<HTMLElement>) => {
    onFollow();
    // Else Space, meant to scroll the new page, would turn another. Screen readers, whose clicks count 0,
    // keep their place.
    if (detail > 0) currentTarget.blur();
  };
  const text = plainText(title);
  return (
    <div
      className="contentWrapper"
      // An anchor would need an address, which pages of a playlist do not have.
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
      role="link"
      tabIndex={0}
      // Whoever steers by voice says what is written on the link, so its name holds that too.
      aria-label={`${label}: ${text}`}
      title={text}
      onClick={followByMouse}
      onKeyDown={handleKeyPress(onFollow)}
    >
      {children}
    </div>
  );
}

function PageTitle({ title }: { title: Content }) {
  return (
    <span className="content" dir="auto">
      {Utilities.textFromContent(title)}
    </span>
  );
}

/** The page's own wording where the build asks for it and the page has one, else the library's. */
function useLinkLabels() {
  const own = useCoreMessages();
  const { ownLocaleProvider } = useCoreBuild();
  const intl = useContext(IntlContext) as IntlShape | undefined;
  const page = ownLocaleProvider ? undefined : intl?.messages;
  const wording = (id: 'previous' | 'next') => {
    const text = page?.[id];
    return typeof text === 'string' ? text : own[id];
  };
  return { previous: wording('previous'), next: wording('next') };
}

/** Whether an arrow key moves a text cursor, a slider or the like, or is part of a shortcut. */
function isTakenElsewhere(event: KeyboardEvent): boolean {
  const { tagName, isContentEditable } = event.target as Partial<HTMLElement>;
  if (!tagName || tagName === 'TEXTAREA' || tagName === 'INPUT' || isContentEditable) return true;
  // With Shift they select.
  return event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey || event.shiftKey;
}

function plainText(content: Content): string {
  if (!content) return '';
  if (typeof content === 'string') return Utilities.stripHtml(content);
  if (Array.isArray(content)) return content.map(plainText).join(' ');
  return plainText(content.content ?? content.text);
}
