import '@velmora/framework/styles';
import { loadTexts } from '@velmora/framework/texts';
import { createRoot } from 'react-dom/client';

import { loadSampleEnvironment } from '../../tests/support/sampleEnvironment.ts';
import { findComponent } from './components.ts';
import { Stage } from './Stage.tsx';
import { readView } from './view.ts';

const address = new URLSearchParams(location.search);
const component = address.get('component') ?? '';
const state = address.get('state') ?? '';

await loadSampleEnvironment();
const root = createRoot(document.getElementById('root')!);
const draw = (await findComponent(component))?.states[state];
document.title = `${component}: ${state}`;
const view = readView(address);
await loadTexts(view.language);
root.render(<Stage view={view}>{draw ? draw() : `There is no state "${state}" of "${component}".`}</Stage>);
