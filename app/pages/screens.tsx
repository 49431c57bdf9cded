import { env, Framework, type TarvikUserStore, type UserStore } from '@velmora/framework';
import { HomeScreen, LoginScreen } from '@velmora/home';
import { signIn } from '@velmora/pipeline';
import { Navigate, Outlet, Route, Routes, useNavigate } from 'react-router';

/** Which screen belongs to which address. */
export function Screens() {
  return (
    <Routes>
      <Route path="/login" element={<Login />} />
      <Route path="/errors/:errorCode" element={null} />
      <Route element={<SignedIn />}>
        <Route path="/home" element={<HomeScreen />} />
        <Route path="*" element={<Navigate to="/home" replace />} />
      </Route>
    </Routes>
  );
}

function SignedIn() {
  const user = Framework.getStoreRegistry().getStore<UserStore>('user');
  return user?.isAuthenticated ? <Outlet /> : <Navigate to="/login" replace />;
}

function Login() {
  const navigate = useNavigate();
  const known = Framework.getStoreRegistry().getStore<TarvikUserStore>('tarvikUsers');
  return (
    <LoginScreen
      knownEmail={known?.email ?? ''}
      resetAddress={env.ALGOLIA_SEARCH_CONFIG.resetPassword}
      onSignIn={async (email, password) => {
        await signIn(email, password);
        await navigate('/home', { replace: true });
      }}
    />
  );
}
