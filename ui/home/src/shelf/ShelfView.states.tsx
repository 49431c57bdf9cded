import type { ComponentStates } from '@velmora/framework/components';

import { SAMPLE_BOOKS, SAMPLE_DOWNLOADS } from './sampleShelf.ts';
import { ShelfView, type ShelfViewProps } from './ShelfView.tsx';

const nothing = () => {};

const draw = (props: Partial<ShelfViewProps>) => (
  <ShelfView
    entries={SAMPLE_BOOKS}
    isLoading={false}
    hasFailed={false}
    isOnline
    findDownload={(id) => SAMPLE_DOWNLOADS.get(id)}
    commands={{ open: nothing, download: nothing, cancel: nothing, remove: nothing }}
    onRefresh={nothing}
    {...props}
  />
);

export const componentStates: ComponentStates = {
  component: 'ShelfView',
  states: {
    'with a book in each state': () => draw({}),
    offline: () => draw({ isOnline: false }),
    'not updated': () => draw({ hasFailed: true }),
    loading: () => draw({ entries: undefined, isLoading: true }),
    empty: () => draw({ entries: [] }),
    'could not be loaded': () => draw({ entries: undefined, hasFailed: true }),
  },
};
