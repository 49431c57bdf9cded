import { env } from '@velmora/framework/environment';
import { getStore } from '@velmora/framework/stores';
import { LoginScreen } from '@velmora/home/login';
import { shelf } from '@velmora/home/shelf';
import { signIn } from '@velmora/session';
import { useNavigate } from 'react-router';

export function Login() {
  const navigate = useNavigate();
  const known = getStore('tarvikUsers');
  return (
    <LoginScreen
      knownEmail={known?.email ?? ''}
      sample={env.SAMPLE_ACCOUNT}
      resetAddress={env.ALGOLIA_SEARCH_CONFIG.resetPassword}
      onSignIn={async (email, password) => {
        await signIn(email, password);
        // The form gives way once there is something in its place.
        await shelf.open(getStore('user')!.id);
        await navigate('/home', { replace: true });
      }}
    />
  );
}
