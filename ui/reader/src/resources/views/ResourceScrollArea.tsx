import 'overlayscrollbars/overlayscrollbars.css';
import { styled } from '@mui/material/styles';
import type { PartialOptions } from 'overlayscrollbars';
import { OverlayScrollbarsComponent } from 'overlayscrollbars-react';
import type { ReactNode } from 'react';

/** In milliseconds after the last scrolling. */
const HIDE_DELAY = 1000;

const OPTIONS: PartialOptions = {
  scrollbars: { autoHide: 'scroll', autoHideDelay: HIDE_DELAY, theme: 'os-theme-dark' },
};

/** As high as its content or its place; its scroll bars are there only while it is scrolled. */
export function ResourceScrollArea({ children }: { children: ReactNode }) {
  return (
    <Area
      id="resources-menu-scroll"
      options={OPTIONS}
      events={{
        initialized: (area) => {
          const { scrollbarHorizontal, scrollbarVertical } = area.elements();
          scrollbarHorizontal.handle.classList.add('resource-thumb-horizontal');
          scrollbarVertical.handle.classList.add('resource-thumb-vertical');
        },
      }}
    >
      {children}
    </Area>
  );
}

const Area = styled(OverlayScrollbarsComponent)({
  minHeight: 0,
  // Outside, it would be cut off.
  '& :focus-visible': { outlineOffset: '-3px' },
  '& .os-scrollbar': {
    transition: 'opacity 200ms, visibility 200ms',
    // The library's own colour is for light pages only.
    '--os-handle-bg': 'color-mix(in srgb, currentcolor 45%, transparent)',
    '--os-handle-bg-hover': 'color-mix(in srgb, currentcolor 60%, transparent)',
    '--os-handle-bg-active': 'color-mix(in srgb, currentcolor 70%, transparent)',
  },
});
