import Button from '@mui/material/Button';
import { env, Framework, type TarvikUserStore, type UserStore } from '@velmora/framework';
import { HomeScreen, LoginScreen, shelf } from '@velmora/home';
import { signIn } from '@velmora/pipeline';
import { ReaderScreen } from '@velmora/reader';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { FormattedMessage } from 'react-intl';
import { Link, Navigate, Outlet, Route, Routes, useNavigate, useSearchParams } from 'react-router';

/** Which screen belongs to which address. */
export function Screens() {
  return (
    <Routes>
      <Route path="/login" element={<Login />} />
      <Route path="/errors/:errorCode" element={<WayHome />} />
      <Route element={<SignedIn />}>
        <Route path="/home" element={<HomeScreen />} />
        <Route path="/books/:bookId/*" element={<ReaderScreen />} />
        <Route path="*" element={<Navigate to="/home" replace />} />
      </Route>
    </Routes>
  );
}

/** Stands below an error page that has no button of its own: this window has no "back". */
function WayHome() {
  const [query] = useSearchParams();
  if (query.has('url')) return null;
  return (
    <nav>
      <Button component={Link} to="/home" replace sx={{ display: 'table', marginInline: 'auto' }}>
        <FormattedMessage id="frame.toBooks" />
      </Button>
    </nav>
  );
}

/** Around everything that needs a user, whose books it opens. */
const SignedIn = observer(function SignedIn() {
  const { id, isAuthenticated } = Framework.getStoreRegistry().getStore<UserStore>('user')!;
  useEffect(() => {
    if (isAuthenticated) void shelf.open(id);
  }, [id, isAuthenticated]);

  if (!isAuthenticated) return <Navigate to="/login" replace />;
  return shelf.isReady ? <Outlet /> : null;
});

function Login() {
  const navigate = useNavigate();
  const known = Framework.getStoreRegistry().getStore<TarvikUserStore>('tarvikUsers');
  return (
    <LoginScreen
      knownEmail={known?.email ?? ''}
      sample={env.SAMPLE_ACCOUNT}
      resetAddress={env.ALGOLIA_SEARCH_CONFIG.resetPassword}
      onSignIn={async (email, password) => {
        await signIn(email, password);
        // The form gives way once there is something in its place.
        await shelf.open(Framework.getStoreRegistry().getStore<UserStore>('user')!.id);
        await navigate('/home', { replace: true });
      }}
    />
  );
}
