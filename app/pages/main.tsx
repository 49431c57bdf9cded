import '@velmora/framework/styles';
import './fonts.ts';

import Box from '@mui/material/Box';
import {
  App,
  CommonUtils,
  connectHost,
  createPageHistory,
  ErrorPage,
  Framework,
  getHost,
  installHost,
  type LanguageStore,
  loadEnvironment,
  loadFrameworkConfig,
  registerPageStores,
  VelmoraTheme,
} from '@velmora/framework';
import { AboutDialog, ApplicationMenu } from '@velmora/home';
import { ASSET_STORE, restoreSession } from '@velmora/pipeline';
import { createRoot } from 'react-dom/client';
import { createBrowserRouter, RouterProvider } from 'react-router';

import { Screens } from './screens.tsx';
import { languagesStore } from './translations/languagesStore.ts';

installHost(await connectHost());
const [menus] = await Promise.all([
  getHost().request('get-menu', undefined),
  loadEnvironment(),
  loadFrameworkConfig(),
]);
registerPageStores([languagesStore(), ASSET_STORE]);
restoreSession();

const language = Framework.getStoreRegistry().getStore<LanguageStore>('language')!;
const modules = [AboutDialog, Screens];

const router = createBrowserRouter([
  {
    path: '*',
    Component: () => (
      <App allowedOrigins={[]} browserLocale language={language} history={history} modules={modules} />
    ),
    ErrorBoundary: () => <ErrorPage language={language} errorCode="GENERIC" url="/home" />,
  },
]);
const history = createPageHistory(router);
CommonUtils.handleTokenValidationError(history);

createRoot(document.getElementById('root') as HTMLElement).render(
  <VelmoraTheme>
    <Box sx={{ display: 'flex', flexDirection: 'column', height: '100vh' }}>
      <ApplicationMenu first={menus} />
      <Box sx={{ flex: 1, minHeight: 0, overflow: 'auto' }}>
        <RouterProvider router={router} />
      </Box>
    </Box>
  </VelmoraTheme>,
);
