import Typography from '@mui/material/Typography';
import { useState } from 'react';

import type { ComponentStates } from '../componentStates.ts';
import type { NavigationProps } from './Navigation.tsx';
import { Navigation } from './Navigation.tsx';

const pages = [
  'Cover',
  'How to use this book',
  '1 The cell',
  '1.1 Membranes and transport across them',
  '1.2 <em>Mitosis</em>',
].map((title, place) => ({ id: `page${place}`, title }));

export const componentStates: ComponentStates = {
  component: 'Navigation',
  states: {
    'in the middle': () => <Sample first="page2" />,
    'first page': () => <Sample first="page0" />,
    'last page': () => <Sample first="page4" />,
    'above a player': () => <Sample first="page2" player />,
    hidden: () => <Sample first="page2" hide />,
  },
};

function Sample({ first, ...properties }: { first: string } & Pick<NavigationProps, 'hide' | 'player'>) {
  const [currentPageId, setCurrentPageId] = useState(first);
  return (
    <div style={{ minHeight: 180 }}>
      <Typography variant="h2">
        {pages.find(({ id }) => id === currentPageId)?.title.replace(/<.*?>/g, '')}
      </Typography>
      <Navigation
        pagePlayList={pages}
        currentPageId={currentPageId}
        onPageRequest={({ id }) => setCurrentPageId(id)}
        {...properties}
      />
    </div>
  );
}
