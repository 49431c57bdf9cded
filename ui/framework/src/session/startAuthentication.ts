import { authService } from './authService.ts';
import { SessionAuthStrategy } from './sessionAuthStrategy.ts';

const SESSION_TYPE = 'ulmet';
const CORRELATION_ID_PREFIX = 'VELMORA';
const IDLE_SECONDS = 7200;

/** Starts the identity session, whose token requests carry from here on. A further call does nothing. */
export function startAuthentication(clientId: string): void {
  if (authService.getAuthStrategy()) return;
  authService.register(SESSION_TYPE, new SessionAuthStrategy(authService));
  authService.setAuthStrategy(SESSION_TYPE, clientId, CORRELATION_ID_PREFIX, IDLE_SECONDS, true);
  authService.init();
}
