import '@velmora/framework/styles';
import './fonts.ts';

import Box from '@mui/material/Box';
import {
  App,
  BrowserNotice,
  CommonUtils,
  connectHost,
  createPageHistory,
  displayFace,
  env,
  ErrorPage,
  EventProvider,
  Framework,
  getHost,
  installHost,
  type LanguageStore,
  loadEnvironment,
  loadFrameworkConfig,
  registerPageStores,
  TagManager,
  type UserStore,
  VelmoraTheme,
} from '@velmora/framework';
import { AboutDialog, ApplicationMenu, shelf } from '@velmora/home';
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
  document.fonts.load(`700 1rem ${displayFace}`),
]);
registerPageStores([languagesStore(), ASSET_STORE]);

const stores = Framework.getStoreRegistry();
const language = stores.getStore<LanguageStore>('language')!;
const tagManager = { gtmId: env.GTM_CONTAINER_ID, auth: env.GTM_AUTH, preview: env.GTM_PREVIEW };
const Tags = () => <TagManager gtmArgs={tagManager} delayedGTM />;
/** Over the screens, each of which fills the window. */
const Notice = () => (
  <Box sx={{ position: 'fixed', insetInline: '24px', bottom: '24px', zIndex: 'snackbar' }}>
    <BrowserNotice />
  </Box>
);
const modules = [Tags, Notice, AboutDialog, Screens];

const isSignedIn = restoreSession();
// A redirection would paint an empty page first.
if (location.pathname === '/') {
  window.history.replaceState(null, '', (isSignedIn ? '/home' : '/login') + location.search);
}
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

// The loader's window stands until this page paints, which is worth it once the books are there.
if (isSignedIn) await shelf.open(stores.getStore<UserStore>('user')!.id);

createRoot(document.getElementById('root') as HTMLElement).render(
  <EventProvider
    product={CommonUtils.isZintra() ? env.PRODUCT_ZINTRA : env.PRODUCT}
    productId={env.PRODUCT_TOKEN}
  >
    <VelmoraTheme>
      <Box sx={{ display: 'flex', flexDirection: 'column', height: '100vh' }}>
        <ApplicationMenu first={menus} />
        <Box sx={{ flex: 1, minHeight: 0, overflow: 'auto' }}>
          {/* At once, so that the next key press already counts from the new place. */}
          <RouterProvider router={router} useTransitions={false} />
        </Box>
      </Box>
    </VelmoraTheme>
  </EventProvider>,
);
