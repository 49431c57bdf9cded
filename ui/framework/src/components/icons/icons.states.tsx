import type { ComponentStates } from '../componentStates.ts';
import { icons } from './icons.tsx';

export const componentStates: ComponentStates = {
  component: 'icons',
  states: {
    'own colours': () => <Sheet />,
    'given colour': () => <Sheet color="currentColor" />,
  },
};

function Sheet({ color }: { color?: string }) {
  return (
    <ul style={{ display: 'flex', flexWrap: 'wrap', gap: 32, margin: 0, padding: 0, listStyle: 'none' }}>
      {Object.entries(icons).map(([name, Icon]) => (
        <li key={name} style={{ display: 'grid', justifyItems: 'center', gap: 8 }}>
          <Icon {...(color && { color })} />
          {name}
        </li>
      ))}
    </ul>
  );
}
