import { glide } from '@velmora/framework/theme';
import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';

import { ChevronRightIcon } from '../icons/icons.tsx';
import { useText } from '../texts/index.ts';
import { RECOMMENDS } from './carouselItems.ts';

import css from './VantrelsCarousel.module.css';

export interface CourseFilterEntry {
  name: string;
  value: string;
}

interface FilterBarProps {
  filters: readonly CourseFilterEntry[];
  hasRecent: boolean;
  active: string;
  labelledBy?: string;
  onChoose: (value: string) => void;
}

/** So much room is kept beside the entries. */
const SPARE = 150;
const STEP = 150;

/** Groups of courses. Those that find no room are scrolled to. */
export function FilterBar({ filters, hasRecent, active, labelledBy, onChoose }: FilterBarProps) {
  const say = useText();
  const bar = useRef<HTMLDivElement>(null);
  const { hasLeft, hasRight } = useOverflow(bar, filters);
  if (filters.length === 0 && !hasRecent) return null;

  const scroll = (left: number) => bar.current?.scrollBy({ left, behavior: glide() });
  const entry = (value: string, name: string, label: string) => (
    <button
      key={value}
      type="button"
      aria-label={label}
      aria-pressed={active === value}
      className={active === value ? 'filterActive' : undefined}
      onClick={() => onChoose(value)}
    >
      {name}
    </button>
  );
  return (
    <div className={css.bar}>
      {hasLeft && (
        <button
          type="button"
          className={css.scroll}
          data-side="left"
          aria-label={say('Scroll-left')}
          onClick={() => scroll(-STEP)}
        >
          <ChevronRightIcon />
        </button>
      )}
      <div ref={bar} role="toolbar" aria-labelledby={labelledBy} className={css.filters}>
        {hasRecent && entry(RECOMMENDS, say('Recent'), say('View-recent'))}
        {hasRecent && filters.length > 0 && <hr />}
        {filters.map(({ name, value }) => entry(value, name, say('View-courses', { name })))}
      </div>
      {hasRight && (
        <button
          type="button"
          className={css.scroll}
          data-side="right"
          aria-label={say('Scroll-right')}
          onClick={() => scroll(STEP)}
        >
          <ChevronRightIcon />
        </button>
      )}
    </div>
  );
}

/** Entries of long groups scroll under buttons at both ends. */
function useOverflow(bar: RefObject<HTMLDivElement | null>, filters: readonly CourseFilterEntry[]) {
  const [state, setState] = useState({ hasLeft: false, hasRight: false });
  const measure = useCallback(() => {
    const element = bar.current;
    if (!element) return;
    const entries = [...element.children] as HTMLElement[];
    const width = entries.reduce((sum, { offsetWidth }) => sum + offsetWidth, 0);
    const isOverflowing = width >= (element.parentElement?.offsetWidth ?? 0) - SPARE;
    const { scrollLeft, scrollWidth, clientWidth } = element;
    setState({
      hasLeft: isOverflowing && scrollLeft > 2,
      hasRight: isOverflowing && scrollWidth - scrollLeft - clientWidth > 0,
    });
  }, [bar]);

  useEffect(() => {
    const element = bar.current;
    let timer: ReturnType<typeof setTimeout>;
    const measureSoon = () => {
      clearTimeout(timer);
      timer = setTimeout(measure, 100);
    };
    const observer = new ResizeObserver(measure);
    if (element) observer.observe(element);
    element?.addEventListener('scroll', measureSoon);
    return () => {
      clearTimeout(timer);
      observer.disconnect();
      element?.removeEventListener('scroll', measureSoon);
    };
  }, [bar, measure, filters]);
  return state;
}
