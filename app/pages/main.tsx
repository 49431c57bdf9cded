import Box from '@mui/material/Box';
import { EventProvider } from '@velmora/framework/analytics';
import {
  connectMainProcess,
  getGlobal,
  getMainProcess,
  installMainProcess,
} from '@velmora/framework/connection';
import {
  env,
  FrameworkConfig,
  isZintra,
  loadEnvironment,
  loadFrameworkConfig,
} from '@velmora/framework/environment';
import { ErrorBoundary, ErrorPage, registerPageStores } from '@velmora/framework/page';
import { getStore } from '@velmora/framework/stores';
import { displayFace, VelmoraTheme } from '@velmora/framework/theme';
import { ApplicationMenu } from '@velmora/home/header';
import { shelf } from '@velmora/home/shelf';
import { ASSET_STORE } from '@velmora/pipeline/assets';
import '@velmora/framework/lists';
import '@velmora/framework/styles';

import './fonts.ts';
import { restoreSession } from '@velmora/session';
import { createRoot } from 'react-dom/client';
import { BrowserRouter } from 'react-router';

import { languagesStore } from './languages.ts';
import { Page } from './Page.tsx';

installMainProcess(await connectMainProcess());
const [appVersion] = await Promise.all([
  getGlobal('APP_VERSION'),
  loadEnvironment(),
  loadFrameworkConfig(),
  document.fonts.load(`700 1rem ${displayFace}`),
]);
registerPageStores([languagesStore(), ASSET_STORE]);
// The tag manager comes after the first screen, whose reports wait here for it.
if (FrameworkConfig.get('TAG_MANAGER_SCRIPT')) window.dataLayer ??= [];

const isSignedIn = restoreSession();
// A redirection would paint an empty page first.
if (location.pathname === '/') {
  window.history.replaceState(null, '', (isSignedIn ? '/home' : '/login') + location.search);
}

// The loader's window stands until this page paints, which is worth it once the books are there.
const [menus] = await Promise.all([
  getStore('languages')!
    .prepare()
    // By then the main process knows the page's language.
    .then(() => getMainProcess().request('get-menu', undefined)),
  isSignedIn ? shelf.open(getStore('user')!.id) : undefined,
]);

/** Leads to a page that is loaded anew: this one stays as it failed. */
const failure = (
  <ErrorPage language={getStore('language')!} errorCode="GENERIC" url={`${location.origin}/home`} />
);

createRoot(document.getElementById('root') as HTMLElement).render(
  <EventProvider
    product={isZintra() ? env.PRODUCT_ZINTRA : env.PRODUCT}
    productId={env.PRODUCT_TOKEN}
    appVersion={appVersion}
  >
    <VelmoraTheme>
      {/* At once, so that the next key press already counts from the new place. */}
      <BrowserRouter useTransitions={false}>
        <Box sx={{ display: 'flex', flexDirection: 'column', height: '100vh' }}>
          <ApplicationMenu first={menus} />
          <Box sx={{ flex: 1, minHeight: 0, overflow: 'auto' }}>
            <ErrorBoundary fallback={failure}>
              <Page />
            </ErrorBoundary>
          </Box>
        </Box>
      </BrowserRouter>
    </VelmoraTheme>
  </EventProvider>,
);
