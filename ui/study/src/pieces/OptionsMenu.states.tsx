import type { ComponentStates } from '@velmora/framework/components';
import { BookmarkPlus, Flag } from 'lucide-react';

import { OptionsMenu } from './OptionsMenu.tsx';

const OPTIONS = [
  { name: 'Add to my list', icon: <BookmarkPlus size={20} />, onClick: () => {} },
  { id: 'report', name: 'Report a problem', icon: <Flag size={20} />, onClick: () => {} },
];

export const componentStates: ComponentStates = {
  component: 'OptionsMenu',
  states: { 'of a film': () => <OptionsMenu ariaLabel="video options" options={OPTIONS} /> },
};
