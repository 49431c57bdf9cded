import { App, createPageHistory, handleTokenValidationError } from '@velmora/framework/page';
import { getStore } from '@velmora/framework/stores';
import { AboutDialog } from '@velmora/home/header';
import { lazy, Suspense, useEffect, useMemo } from 'react';
import { useNavigate } from 'react-router';

import { Screens } from './screens.tsx';

const Notices = lazy(async () => ({ default: (await import('./Notices.tsx')).Notices }));

const LateNotices = () => (
  <Suspense>
    <Notices />
  </Suspense>
);

const MODULES = [AboutDialog, Screens, LateNotices];

/** The page inside its router. */
export function Page() {
  const navigate = useNavigate();
  const history = useMemo(() => createPageHistory({ navigate }), [navigate]);
  useEffect(() => handleTokenValidationError(history), [history]);
  return (
    <App
      allowedOrigins={[]}
      browserLocale
      language={getStore('language')!}
      history={history}
      modules={MODULES}
    />
  );
}
