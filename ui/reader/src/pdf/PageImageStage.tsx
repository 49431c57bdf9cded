import Box from '@mui/material/Box';
import { toPageAddress } from '@velmora/framework/connection';
import type { PageItem } from '@velmora/pipeline/book-details';
import { runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import type { PageView } from '../book/pageViews.ts';
import { END_OF_PAGE, measureRest } from '../book/readingPlace.ts';
import { BAR_HEIGHT } from '../page/pageStyle.ts';
import { PICTURE_PAGE_FILTERS } from '../page/pageThemes.ts';
import { afterPainting, markPagePainted } from '../page/pageTimes.ts';
import type { StageProps } from '../page/stageProps.ts';
import { findFiles } from './findFiles.ts';
import { pageImages } from './pageImages.ts';
import { PageImageView } from './PageImageView.tsx';

/** Shows the pages of a page-image book that the reader has turned to. */
export const PageImageStage = observer(function PageImageStage(props: StageProps) {
  const { views, start, onShown } = props;
  const { onKey, onScroll, onPlace } = props.handlers;
  const { book, names, view, style, settings, changeSettings, followLink, turnPage } = useBookSession();
  const { pagePlaylist, bookId } = book.details;
  const { size, isSpread } = settings;
  const { rotation, marks, onMark, onMarkChosen } = pageImages;

  const layout = useMemo(() => ({ size, columns: isSpread ? 2 : 1, rotation }), [size, isSpread, rotation]);
  const [pages, neighbours] = useMemo(() => {
    const describe = (shown: PageView | undefined) =>
      (shown?.pages ?? []).map((page: PageItem) => ({
        id: page.id,
        uri: page.uri,
        name: names.namePage(page),
      }));
    const around = [view.index + 1, view.index + 2, view.index - 1].map((place) => views[place]);
    return [describe(view), around.flatMap(describe)];
  }, [names, view, views]);

  useEffect(
    () => () =>
      runInAction(() => {
        pageImages.selection = undefined;
        pageImages.rotation = 0;
      }),
    [],
  );

  return (
    <Box
      sx={{
        position: 'absolute',
        inset: `0 0 ${BAR_HEIGHT}px`,
        // With all that is drawn on the page, whose colours are those of paper.
        '& .fwr-page-container': { filter: PICTURE_PAGE_FILTERS[style.theme] },
        // The light tints of paper are next to black where it is turned around, yellow above all.
        '--mark-shade': style.theme === 'dark' ? '15%' : undefined,
      }}
    >
      <PageImageView
        bookId={bookId}
        findFiles={(address) => findFiles(book, address)}
        pageCount={pagePlaylist.length}
        {...{ pages, neighbours, layout, marks, onMark, onMarkChosen }}
        // All other keys reach the window from here.
        onKey={(event) => {
          if (event.key === ' ' && !(event.target as Element).closest('a, button')) onKey(event);
        }}
        place={start.place?.part}
        onShown={(pane) => {
          onShown(pane, []);
          runInAction(() => {
            pageImages.shownPages = pages.map(({ id }) => id);
          });
          afterPainting(() => markPagePainted(view.id));
        }}
        onScroll={(pane) => onScroll(measureRest(pane))}
        onSize={(chosen) => changeSettings({ size: chosen })}
        onMeasured={(seen) => {
          const { percent, isWide } = pageImages.seen;
          if (seen.percent === percent && seen.isWide === isWide) return;
          runInAction(() => {
            pageImages.seen = seen;
          });
        }}
        onScrollEnd={({ scrollTop, scrollHeight }) =>
          onPlace(scrollTop ? { path: [], part: scrollTop / scrollHeight } : undefined)
        }
        onTurn={(isForward, isScrolled) =>
          turnPage(isForward, isScrolled && !isForward ? END_OF_PAGE : undefined)
        }
        onLink={followLink}
        onPage={(index) => {
          const page = pagePlaylist[index];
          if (page) followLink(new URL(toPageAddress(page.uri), location.href).href);
        }}
        onSelect={(selection) =>
          runInAction(() => {
            pageImages.selection = selection;
          })
        }
      />
    </Box>
  );
});
