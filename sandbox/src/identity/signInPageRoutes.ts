import type { Route, ServiceReply, ServiceRequest } from '../http.ts';
import type { Identity } from './identity.ts';
import { renderMessagePage, renderSignInPage } from './pages.ts';

const SIGN_IN_PATH = '/v1/orielapi-int/login/signin';

/** Pages that the real service has and that the account menu leads to. */
const ACCOUNT_PAGES = {
  '/account': 'Your account',
  '/account/password': 'Change your password',
  '/account/preferences': 'Communication preferences',
  '/support': 'Help center',
  '/support/reader': 'Help center',
};

/** The service's own pages: signing in, signing out, the forgotten password, and cookies that are switched off. */
export function signInPageRoutes({ accounts, sessions }: Identity): Route[] {
  const signOut = ({ query }: ServiceRequest): ServiceReply => {
    const target = query.get('goto') ?? query.get('consoleHomePageUrl') ?? '';
    if (isOfThisMachine(target)) return redirect(target);
    return {
      body: renderMessagePage('You are signed out', 'Sign in again to go on reading.', {
        label: 'Sign in',
        address: SIGN_IN_PATH,
      }),
    };
  };

  return [
    {
      method: 'GET',
      path: '/v1/:environment/login/signin',
      answer: () => ({ body: renderSignInPage() }),
    },
    {
      method: 'POST',
      path: '/v1/:environment/login/signin',
      answer: async (request) => {
        const form = await request.form();
        const username = form.get('username') ?? '';
        const account = accounts.signIn(username, form.get('password') ?? '');
        if (!account) return { status: 401, body: renderSignInPage({ username, isRefused: true }) };
        const target = request.query.get('goto') ?? '';
        if (!isOfThisMachine(target)) {
          return {
            body: renderMessagePage('You are signed in', 'You can close this page and go back to reading.'),
          };
        }
        const address = new URL(target);
        const code = sessions.createCode(account.profile.id);
        const state = encodeURIComponent(request.query.get('state') ?? '');
        address.search += `${address.search ? '&' : '?'}orielCode=${code}&orielState=${state}`;
        return redirect(address.href);
      },
    },
    { method: 'GET', path: '/v1/:environment/login/logout', answer: signOut },
    { method: 'GET', path: '/v1/:environment/login/showIdpLogout', answer: signOut },
    { method: 'GET', path: '/store/en-us/corvane/logout', answer: signOut },
    { method: 'GET', path: '/store/en-us/corvane/login', answer: () => redirect(SIGN_IN_PATH) },
    { method: 'GET', path: '/fennic_login/login.html', answer: () => redirect(SIGN_IN_PATH) },
    {
      method: 'GET',
      path: '/ulmet/forgot-password',
      answer: () => ({
        body: renderMessagePage(
          'Forgotten password',
          'The sample accounts keep their passwords: you find them in the file accounts.json of the local service.',
          { label: 'Back to sign-in', address: SIGN_IN_PATH },
        ),
      }),
    },
    ...Object.entries(ACCOUNT_PAGES).map(([path, title]): Route => ({
      method: 'GET',
      path,
      answer: () => ({
        body: renderMessagePage(
          title,
          'The sample accounts of the local service have nothing to change here.',
        ),
      }),
    })),
    {
      method: 'GET',
      path: '/v1/:environment/login/static/html/cookies-not-enabled.html',
      answer: () => ({
        body: renderMessagePage(
          'Cookies are switched off',
          'Velmora+ keeps you signed in with cookies and site data. Allow both in your settings, then start again.',
        ),
      }),
    },
  ];
}

function redirect(address: string): ServiceReply {
  return { status: 303, headers: { location: address } };
}

/** A sign-in is handed to pages of this machine alone, whatever address a link names. */
function isOfThisMachine(address: string): boolean {
  if (!URL.canParse(address)) return false;
  const { protocol, hostname } = new URL(address);
  return protocol === 'http:' && (/(^|\.)localhost$/.test(hostname) || hostname === '127.0.0.1');
}
