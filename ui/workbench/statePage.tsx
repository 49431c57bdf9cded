import '@velmora/framework/styles';
import { createRoot } from 'react-dom/client';

import { findComponent } from './components.ts';
import { Stage } from './Stage.tsx';
import { readView } from './view.ts';

const address = new URLSearchParams(location.search);
const component = address.get('component') ?? '';
const state = address.get('state') ?? '';

const root = createRoot(document.getElementById('root')!);
const draw = (await findComponent(component))?.states[state];
document.title = `${component}: ${state}`;
root.render(
  <Stage view={readView(address)}>{draw ? draw() : `There is no state "${state}" of "${component}".`}</Stage>,
);
