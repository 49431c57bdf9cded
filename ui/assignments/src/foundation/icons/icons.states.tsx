import type { ComponentStates } from '@velmora/framework/components';

import { ICONS } from './icons.table.ts';
import { LibraryIcon } from './LibraryIcon.tsx';

export const componentStates: ComponentStates = {
  component: 'LibraryIcon',
  states: {
    all: () => (
      <div style={{ display: 'grid', gridTemplateColumns: 'repeat(auto-fill, minmax(12rem, 1fr))', gap: 12 }}>
        {Object.keys(ICONS).map((name) => (
          <span key={name} style={{ display: 'flex', gap: 8, overflowWrap: 'anywhere' }}>
            <LibraryIcon name={name} /> {name}
          </span>
        ))}
      </div>
    ),
  },
};
