/**
 * The identity service's session script. Pages load it from the service and find the signed-in user's
 * session in `window.orielSession`. The session itself lies in the page's local storage, where the
 * application's own sign-in writes it too, so every window of an origin shares one.
 */
(() => {
  const SERVICE = document.currentScript.src.replace(/\/js\/v2\/session\.js.*$/, '');
  const SESSION = 'orielSession';
  const ANSWER = 'ulmetAuthenticationResponse';
  const LAST_ACTIVITY = 'orielLastActivity';
  const LOGIN_STATE = 'orielLoginState';
  /** What the sign-in page adds to the address that it comes back to. */
  const SIGN_IN_ANSWER = /[?&]orielCode=([^&]*)&orielState=([^&]*)$/;
  const ACTIVITY = ['pointerdown', 'keydown', 'wheel', 'touchstart', 'scroll'];
  const ACTIVITY_STEP = 5000;
  /** So long before its end a token is no longer handed out. */
  const TOKEN_MARGIN = 2000;
  /** Everyone waits for the same answer: one that never comes must not keep them for good. */
  const PATIENCE = 10_000;

  const handlers = new Map();
  let clientId = '';
  let options = {};
  let arrival = Promise.resolve();
  let timer;
  let currentToken;
  let refreshing;
  let isRefused = false;
  let isWarned = false;
  let logouts = 0;

  /** The service's refusal, as against a service that cannot be reached. */
  class Refusal extends Error {}

  window.orielSession = {
    Success: 'success',

    initialize(id, given) {
      clientId = id ?? '';
      options = given;
      // Should it fail, the kept session decides, or a further sign-in.
      arrival = completeSignIn().catch(() => {});
      if (options.monitorUserActivity) {
        for (const name of ACTIVITY) addEventListener(name, noteActivity, { capture: true, passive: true });
      }
      startChecks();
    },

    /** The second argument, the strength of the sign-in, is the same for every account here. */
    login(address, _level, callback) {
      const asked = logouts;
      arrival.then(confirmToken).then(
        (token) => {
          if (asked !== logouts) return;
          startChecks();
          callback(window.orielSession.Success, token);
        },
        () => {
          if (asked !== logouts) return;
          if (options.requireLogin) leaveForSignIn(address);
          else callback('refused');
        },
      );
    },

    logout(address) {
      logouts += 1;
      clearInterval(timer);
      timer = undefined;
      currentToken = undefined;
      const token = readRefreshToken();
      for (const key of [SESSION, ANSWER, LAST_ACTIVITY]) localStorage.removeItem(key);
      // The request outlives the page, which may be left at once. The session is over here in any case.
      if (token) {
        const body = new URLSearchParams({ token });
        fetch(`${SERVICE}/logout?redirect=false`, { method: 'POST', body, keepalive: true }).catch(() => {});
      }
      if (address) location.assign(address);
    },

    getToken(callback) {
      const session = read(SESSION);
      if (isGood(session)) {
        callback(null, session.currentToken);
        return;
      }
      refresh().then(
        (token) => callback(null, token),
        (error) => {
          // A refused session leaves the old token: the 401 that it earns asks for the new sign-in.
          if (error instanceof Refusal && session) callback(null, session.currentToken);
          else callback(error);
        },
      );
    },

    userId: () => read(SESSION)?.userId ?? '',
    getContextId: () => read(ANSWER)?.data?.data?.contextId ?? '',

    on(name, handler) {
      handlers.set(name, [...(handlers.get(name) ?? []), handler]);
    },
  };

  function publish(name, event) {
    for (const handler of handlers.get(name) ?? []) handler(event);
  }

  /** Back from the sign-in page: the code in the address is worth one session. */
  async function completeSignIn() {
    const [answer, code, state] = SIGN_IN_ANSWER.exec(location.search) ?? [];
    if (!answer) return;
    const isExpected = state === sessionStorage.getItem(LOGIN_STATE);
    sessionStorage.removeItem(LOGIN_STATE);
    const query = location.search.slice(0, -answer.length);
    history.replaceState(history.state, '', location.pathname + query + location.hash);
    if (isExpected) await requestToken({ code });
  }

  function leaveForSignIn(address) {
    const state = crypto.randomUUID();
    sessionStorage.setItem(LOGIN_STATE, state);
    location.assign(
      `${SERVICE}/signin?${new URLSearchParams({ client_id: clientId, goto: address, state })}`,
    );
  }

  /** The token, once the service has said that it is good; the kept one while the service is out of reach. */
  async function confirmToken() {
    const session = read(SESSION);
    if (!session) throw new Refusal('Nobody is signed in.');
    const token = await checkToken(session);
    // Somebody else may have signed in meanwhile.
    return read(SESSION)?.currentToken === token ? token : confirmToken();
  }

  async function checkToken(session) {
    try {
      if (!isGood(session)) return await refresh();
      const headers = { authorization: `Bearer ${session.currentToken}` };
      const answer = await fetch(`${SERVICE}/session`, { headers, signal: AbortSignal.timeout(PATIENCE) });
      return answer.status === 401 ? await refresh() : session.currentToken;
    } catch (error) {
      if (error instanceof Refusal) throw error;
      return session.currentToken;
    }
  }

  /** Everyone who needs a new token at the same time gets the same one. */
  function refresh() {
    const known = read(SESSION)?.currentToken;
    refreshing ??= inTurn(() => {
      // Another window may have been faster.
      const session = read(SESSION);
      if (isGood(session) && session.currentToken !== known) return session.currentToken;
      const token = readRefreshToken();
      if (!token) throw new Refusal('Nobody is signed in.');
      return requestToken({ refresh: 'true', OrielAuthSession: token });
    }).finally(() => {
      refreshing = undefined;
    });
    return refreshing;
  }

  /** One window at a time, where the browser can tell. */
  async function inTurn(task) {
    return navigator.locks ? navigator.locks.request('orielRefresh', task) : task();
  }

  async function requestToken(fields) {
    const body = new URLSearchParams({ isMobile: 'true', client_id: clientId, ...fields });
    const known = readRefreshToken();
    const response = await fetch(`${SERVICE}/webtoken`, {
      method: 'POST',
      body,
      signal: AbortSignal.timeout(PATIENCE),
    });
    if (response.status === 401) throw new Refusal('The session is over.');
    const answer = await response.json();
    if (!response.ok || answer.status !== 'success') throw new Error('The service gave no token.');
    if (readRefreshToken() !== known) throw new Error('The session has changed since this was asked.');
    const { access_token: token, userId, sessionId, deviceId, expires_in: seconds } = answer.data;
    const expiresAt = new Date(Date.now() + seconds * 1000).toISOString();
    write(ANSWER, { data: answer, status: response.status });
    write(SESSION, { currentToken: token, userId, sessionId, deviceId, expiresAt });
    noticeToken(token);
    return token;
  }

  function noticeToken(token) {
    const isNew = currentToken !== undefined && token !== currentToken;
    currentToken = token;
    if (!isNew) return;
    isRefused = false;
    publish('RefreshEvent', { data: token });
  }

  function startChecks() {
    if (timer !== undefined || !read(SESSION)) return;
    currentToken = read(SESSION).currentToken;
    // Time during which no page was open is not idle time.
    localStorage.setItem(LAST_ACTIVITY, String(Date.now()));
    timer = setInterval(checkSession, options.checkSessionMilliseconds);
  }

  function checkSession() {
    const session = read(SESSION);
    const idleSeconds = (Date.now() - Number(localStorage.getItem(LAST_ACTIVITY))) / 1000;
    const isIdle = idleSeconds >= options.sessionIdleTimeoutSeconds;
    // Without a network the user could not sign in again, and goes on reading.
    if (!session || (isIdle && navigator.onLine)) {
      clearInterval(timer);
      timer = undefined;
      publish('SessionTimedOutEvent', true);
      return;
    }
    noticeToken(session.currentToken);
    warnOfIdleEnd(options.sessionIdleTimeoutSeconds - idleSeconds);
    const timeLeft = Date.parse(session.expiresAt) - Date.now();
    const isDue = timeLeft < 2 * options.checkSessionMilliseconds;
    if (options.autoRefresh && isDue && navigator.onLine && !isRefused) {
      // The next request that needs a token tries again and reports the failure.
      refresh().catch((error) => {
        isRefused = error instanceof Refusal;
      });
    }
  }

  function warnOfIdleEnd(secondsLeft) {
    const isNear = secondsLeft <= options.sessionIdleTimeoutWarningSeconds;
    if (isNear && !isWarned) {
      publish('SessionIdleWarningEvent', { data: secondsLeft });
      if (options.useDefaultIdleTimoutWarningPopup) {
        alert('You will be signed out soon unless you go on reading.');
      }
    }
    isWarned = isNear;
  }

  function noteActivity() {
    const now = Date.now();
    if (now - Number(localStorage.getItem(LAST_ACTIVITY)) < ACTIVITY_STEP) return;
    if (read(SESSION)) localStorage.setItem(LAST_ACTIVITY, String(now));
  }

  function isGood(session) {
    return Boolean(session) && Date.parse(session.expiresAt) - TOKEN_MARGIN > Date.now();
  }

  function readRefreshToken() {
    return read(ANSWER)?.data?.data?.refresh_token;
  }

  function read(key) {
    try {
      return JSON.parse(localStorage.getItem(key));
    } catch {
      return null;
    }
  }

  function write(key, value) {
    localStorage.setItem(key, JSON.stringify(value));
  }
})();
