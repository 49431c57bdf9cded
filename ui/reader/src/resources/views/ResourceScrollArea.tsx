import 'overlayscrollbars/overlayscrollbars.css';
import type { PartialOptions } from 'overlayscrollbars';
import { OverlayScrollbarsComponent } from 'overlayscrollbars-react';
import type { ReactNode } from 'react';

/** In milliseconds after the last scrolling; the style sheet fades them. */
const HIDE_DELAY = 1000;

const OPTIONS: PartialOptions = {
  scrollbars: { autoHide: 'scroll', autoHideDelay: HIDE_DELAY, theme: 'os-theme-dark resource-scroll-bar' },
};

/** As high as its content or its place; its scroll bars are there only while it is scrolled. */
export function ResourceScrollArea({ children }: { children: ReactNode }) {
  return (
    <OverlayScrollbarsComponent
      id="resources-menu-scroll"
      options={OPTIONS}
      events={{
        initialized: (area) => {
          const { scrollbarHorizontal, scrollbarVertical } = area.elements();
          scrollbarHorizontal.handle.classList.add('resource-thumb-horizontal');
          scrollbarVertical.handle.classList.add('resource-thumb-vertical');
        },
      }}
      style={{ minHeight: 0 }}
    >
      {children}
    </OverlayScrollbarsComponent>
  );
}
