export {
  getClientId,
  getDeviceType,
  handleRequestIntercept,
  isGhostAccount,
  isInternalUser,
  isZintraUser,
} from './account.ts';
export { AuthService, authService, type LoginRequest } from './authService.ts';
export type { SessionRecord } from './orielSession.ts';
export { isLoginPending, SessionAuthStrategy } from './sessionAuthStrategy.ts';
export { startAuthentication } from './startAuthentication.ts';
export {
  AUTH_AUTHENTICATED,
  AUTH_LOGIN_REQUESTED,
  PROFILE_TOPIC_SUFFIX,
  TOKEN_VALIDATION_ERROR,
} from './topics.ts';
