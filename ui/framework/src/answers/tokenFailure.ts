import { eventBus } from '../platform/bus/eventBus.ts';
import { getStore } from '../platform/stores/pageStores.ts';
import { TOKEN_VALIDATION_ERROR } from '../session/topics.ts';
import { CommonUtilsState } from './commonUtilsState.ts';

/** Sends the user to the sign-in once the session cannot be renewed; further calls change nothing. */
export function handleTokenValidationError(router: { push(path: string): void }): void {
  if (CommonUtilsState.tokenValidationErrorHandlerRegistered) return;
  CommonUtilsState.tokenValidationErrorHandlerRegistered = true;
  eventBus.on(TOKEN_VALIDATION_ERROR, () => {
    const path = location.pathname.trim();
    if (path === '/login' || path === '/') return;
    console.log('~ User is redirected to login page', new Date());
    getStore('tarvikUsers')?.setTarvikToken(null);
    router.push('/login');
  });
}
