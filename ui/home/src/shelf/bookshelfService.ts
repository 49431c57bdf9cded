import { eventManager } from '@velmora/framework/bus';
import { clientManager } from '@velmora/framework/clients';
import { env, isZintra } from '@velmora/framework/environment';
import { AUTH_AUTHENTICATED, authService } from '@velmora/framework/session';
import { type EntitlementItem, loadDeliveryMappings } from '@velmora/pipeline/downloads';

const SESSION_PATIENCE = 15_000;
const SHELF_PATIENCE = 30_000;
const MAPPINGS_PATIENCE = 3000;

/** The books that the user holds for the running product. */
export async function fetchBookshelf(): Promise<EntitlementItem[]> {
  await waitForSession();
  const product = isZintra() ? 'zintra' : 'kestro';
  const [{ data }] = await Promise.all([
    clientManager.get('sarvel').get<EntitlementItem[]>(`${env.SARVEL_BOOKSHELF}/bookshelf`, {
      params: { product },
      timeout: SHELF_PATIENCE,
    }),
    // Covers are found without the newest mappings as well.
    Promise.race([loadDeliveryMappings(), new Promise((resolve) => setTimeout(resolve, MAPPINGS_PATIENCE))]),
  ]);
  if (!Array.isArray(data)) throw new Error('The bookshelf service sent no list of books.');
  // An empty record must not hide all others.
  return data.filter(Boolean);
}

/** Requests carry the user's token once the session is confirmed, which needs the network. */
function waitForSession(): Promise<void> {
  if (!authService.isFirstTime) return Promise.resolve();
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      stopListening();
      reject(new Error('The session was not confirmed in time.'));
    }, SESSION_PATIENCE);
    const stopListening = eventManager.on(AUTH_AUTHENTICATED, () => {
      clearTimeout(timer);
      stopListening();
      resolve();
    });
  });
}
