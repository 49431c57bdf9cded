import type { ComponentStates } from '@velmora/framework/components';
import { useState } from 'react';

import type { PageSize } from '../book/viewSettings.ts';
import { PageImageView } from './PageImageView.tsx';
import { type PrintedPage, printPages } from './testPages.ts';

const LINES = [
  'Measure twice, cut once',
  '',
  'A ruler never lies, but the',
  'eye above it may. Look from',
  'straight above and read one',
  'figure more than the scale',
  'has lines for.',
];
const TABLE = ['Length   20 swings   One', '25 cm    20.1 s      1.0', '50 cm    28.3 s      1.4'];

const upright: PrintedPage = { lines: LINES };
const sideways: PrintedPage = { lines: TABLE, record: { width: 595, height: 420 } };
const ignore = () => undefined;

function Example({ printed, size: first = 100 }: { printed: PrintedPage[]; size?: PageSize }) {
  const [{ pages, findFiles }] = useState(() => printPages(printed));
  const [layout, setLayout] = useState({ size: first, columns: printed.length, rotation: 0 });
  const marks = [
    {
      id: '1',
      pageId: 'Page 0',
      kind: 'Highlight' as const,
      rects: [{ left: 60, top: 479, right: 233, bottom: 463 }],
      color: '#ffe27a',
      text: 'A ruler never lies',
    },
  ];
  return (
    <div style={{ position: 'relative', height: 560 }}>
      <PageImageView
        bookId="7"
        pageCount={pages.length}
        {...{ pages, layout, findFiles, marks }}
        neighbours={[]}
        onSize={(size) => setLayout({ ...layout, size })}
        onShown={ignore}
        onTurn={ignore}
        onLink={ignore}
        onPage={ignore}
        onMark={ignore}
      />
    </div>
  );
}

export const componentStates: ComponentStates = {
  component: 'PageImageView',
  states: {
    'a spread of two sizes': () => <Example printed={[upright, sideways]} />,
    'one page, as wide as there is room': () => <Example printed={[upright]} size="width" />,
    'a page that is missing': () => <Example printed={[{ ...upright, missing: ['image.svg'] }, upright]} />,
  },
};
