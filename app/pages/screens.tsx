import Button from '@mui/material/Button';
import { getStore } from '@velmora/framework/stores';
import { HomeScreen } from '@velmora/home/screen';
import { shelf } from '@velmora/home/shelf';
import { observer } from 'mobx-react-lite';
import { lazy, Suspense, useEffect } from 'react';
import { Link, Navigate, Outlet, Route, Routes, useSearchParams } from 'react-router';

import { pageTexts } from './texts/index.ts';

const loadReader = () => import('@velmora/reader/screen');
const ReaderScreen = lazy(async () => ({ default: (await loadReader()).ReaderScreen }));
const ClassScreen = lazy(async () => ({ default: (await import('@velmora/home/classes')).ClassScreen }));
const Login = lazy(async () => ({ default: (await import('./Login.tsx')).Login }));

/** Which screen belongs to which address. The shelf is there at once, the others when they are wanted. */
export function Screens() {
  useEffect(() => {
    // A book that is opened from the shelf should not have to wait for it.
    const task = requestIdleCallback(() => void loadReader().catch(() => undefined));
    return () => cancelIdleCallback(task);
  }, []);
  return (
    <Suspense>
      <Routes>
        <Route path="/login" element={<Login />} />
        <Route path="/errors/:errorCode" element={<WayHome />} />
        <Route element={<SignedIn />}>
          <Route path="/home" element={<HomeScreen />} />
          <Route path="/books/:bookId/*" element={<ReaderScreen />} />
          <Route path="/classes/:courseId/:bookId/:tab?" element={<ClassScreen />} />
          <Route path="*" element={<Navigate to="/home" replace />} />
        </Route>
      </Routes>
    </Suspense>
  );
}

/** Stands below an error page that has no button of its own: this window has no "back". */
function WayHome() {
  const [query] = useSearchParams();
  if (query.has('url')) return null;
  return (
    <nav>
      <Button component={Link} to="/home" replace sx={{ display: 'table', marginInline: 'auto' }}>
        <pageTexts.Text id="toBooks" />
      </Button>
    </nav>
  );
}

/** Around everything that needs a user, whose books it opens. */
const SignedIn = observer(function SignedIn() {
  const { id, isAuthenticated } = getStore('user')!;
  useEffect(() => {
    if (!isAuthenticated) return undefined;
    void shelf.open(id);
    // The class waits for what was answered without a network before the last end.
    const task = requestIdleCallback(() => void sendKeptAnswers().catch(() => undefined));
    return () => cancelIdleCallback(task);
  }, [id, isAuthenticated]);

  if (!isAuthenticated) return <Navigate to="/login" replace />;
  return shelf.isReady ? <Outlet /> : null;
});

async function sendKeptAnswers(): Promise<void> {
  const { keptAnswers } = await import('@velmora/assignments/classes');
  await keptAnswers.send();
}
