import { CommonUtilsState } from '../common/commonUtilsState.ts';
import { eventManager } from '../facade/eventManager.ts';
import { getPageStore } from '../models/pageStore.ts';
import { TOKEN_VALIDATION_ERROR } from './topics.ts';

/** Sends the user to the sign-in once the session cannot be renewed; further calls change nothing. */
export function handleTokenValidationError(router: { push(path: string): void }): void {
  if (CommonUtilsState.tokenValidationErrorHandlerRegistered) return;
  CommonUtilsState.tokenValidationErrorHandlerRegistered = true;
  eventManager.on(TOKEN_VALIDATION_ERROR, () => {
    const path = location.pathname.trim();
    if (path === '/login' || path === '/') return;
    console.log('~ User is redirected to login page', new Date());
    getPageStore('tarvikUsers')?.setTarvikToken(null);
    router.push('/login');
  });
}
