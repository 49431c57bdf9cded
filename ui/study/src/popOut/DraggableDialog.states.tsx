import type { ComponentStates } from '@velmora/framework/components';

import { DraggableDialog, type DraggableDialogProps } from './DraggableDialog.tsx';

const draw = (props: Partial<DraggableDialogProps> = {}) => (
  <DraggableDialog show title="Waves that stand still" onClose={() => {}} {...props}>
    <div style={{ height: 240, background: '#0b5c7a' }} />
  </DraggableDialog>
);

export const componentStates: ComponentStates = {
  component: 'DraggableDialog',
  states: {
    'over the page': () => draw(),
    small: () => draw({ defaultMaxWidth: 360 }),
  },
};
