import type { ComponentStates } from '@velmora/framework/components';

import type { ContentsEntry } from '../book/contents.ts';
import { ContentsTree } from '../contents/ContentsTree.tsx';
import { HeaderRow } from '../parts/HeaderRow.tsx';
import { PageFailure } from '../parts/PageFailure.tsx';
import { ViewMenu } from './ViewMenu.tsx';
import { WayBack } from './WayBack.tsx';

const ignore = () => undefined;

const entry = (key: string, label: string, pagenumber: string, children: ContentsEntry[] = []) => {
  const page = { id: key, href: key, uri: key, index: Number(pagenumber), pagenumber, type: 'page' as const };
  return { key, label, page, fragment: '', children };
};
const sections = [entry('1.0', 'Waves of pressure', '10'), entry('1.1', 'How fast is sound?', '11')];
const chapters = [entry('0', 'Waves', '1'), entry('1', 'Sound', '9', sections), entry('2', 'Music', '17')];

export const componentStates: ComponentStates[] = [
  {
    component: 'ContentsTree',
    states: {
      'at a section': () => <ContentsTree entries={chapters} current={sections[1]} onChoose={ignore} />,
    },
  },
  {
    component: 'ReaderHeader',
    states: {
      'before the book is open': () => <HeaderRow title="Waves and Sound: A First Course" onLeave={ignore} />,
      'with a long title': () => (
        <HeaderRow
          title="An Introduction to the Theory of Sound, Hearing and Musical Instruments for the First Year"
          subtitle="2.3 High and low"
          onLeave={ignore}
          end={<ViewMenu isFixed size={100} isSpread onChange={ignore} />}
        />
      ),
    },
  },
  { component: 'PageFailure', states: { 'in place of a page': () => <PageFailure onRetry={ignore} /> } },
  {
    component: 'WayBack',
    states: {
      'after a link': () => (
        <div style={{ position: 'relative', height: 80 }}>
          <WayBack place="1.1 A disturbance that travels" onFollow={ignore} onDismiss={ignore} />
        </div>
      ),
    },
  },
];
