import { VelmoraTheme } from '@velmora/framework/theme';
import '@velmora/framework/styles';
import { createRoot } from 'react-dom/client';
import { BrowserRouter } from 'react-router';

import { loadComponents } from './components.ts';
import { Workbench } from './Workbench.tsx';

const root = createRoot(document.getElementById('root')!);
const { components, failures } = await loadComponents();
root.render(
  <VelmoraTheme>
    <BrowserRouter>
      <Workbench components={components} failures={failures} />
    </BrowserRouter>
  </VelmoraTheme>,
);
