import type { PDFPageView } from './PDFPageView.ts';

/** Page indexes; the current page is the one that is being read. */
export interface VisibleRange {
  first: number;
  current: number;
  last: number;
}

/** The pages that are seen in the window's part, or none. */
export function findVisibleRange(pageViews: readonly PDFPageView[], view: DOMRect): VisibleRange | undefined {
  const seen = pageViews
    .filter((pageView) => pageView.isContentCreated())
    .map((pageView) => ({ index: pageView.getPageIndex(), box: pageView.getPlace().getBoundingClientRect() }))
    .filter(({ box }) => box.height > 0 && box.bottom > view.top && box.top < view.bottom);
  const [first] = seen;
  if (!first) return undefined;
  const isCurrent = ({ box }: { box: DOMRect }) =>
    box.top >= view.top
      ? box.top + box.height / 3 <= view.bottom
      : box.bottom - view.top >= (view.height * 2) / 3;
  return {
    first: first.index,
    current: (seen.find(isCurrent) ?? first).index,
    last: seen.at(-1)!.index,
  };
}

export function listRange(range: VisibleRange | undefined): number[] {
  if (!range) return [];
  return Array.from({ length: range.last - range.first + 1 }, (_, place) => range.first + place);
}
