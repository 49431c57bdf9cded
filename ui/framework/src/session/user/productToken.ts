import { flow, type Instance, types } from 'mobx-state-tree';

import { eventBus } from '../../platform/bus/eventBus.ts';
import { clientManager } from '../../platform/clients/clientManager.ts';
import { getLogger } from '../../platform/logging/logger.ts';
import { ApiState, type RequestFailure } from '../../platform/stores/apiState.ts';
import { setFennicCDNToken } from '../contentToken.ts';

declare global {
  interface PageStores {
    productToken: ProductTokenStore;
  }
  interface BusTopics {
    /** The token is there, or a new one is wanted. */
    PRODUCT_TOKEN_TOPIC: [request?: { refetch?: boolean }];
  }
}

export const PRODUCT_TOKEN_TOPIC = 'PRODUCT_TOKEN_TOPIC';

/** The access token for the content of one product. */
export const ProductToken = types
  .model('ProductToken', {
    productId: types.optional(types.string, ''),
    token: types.optional(types.string, ''),
    request: types.optional(ApiState, { isPending: false, isError: false, error: null }),
  })
  .actions((self) => ({
    /** Keeps the token that it has for the product, unless a new one is asked for. */
    fetch: flow(function* (productId: string, refetch = false) {
      if (self.request.isPending || (self.token && self.productId === productId && !refetch)) return;
      self.request.setPending();
      try {
        const client = clientManager.get('sarvel');
        const { data } = yield client.get(`/producttoken/${encodeURIComponent(productId)}`);
        self.productId = productId;
        self.token = String((data as { token: string }).token);
        yield setFennicCDNToken(self.token);
        self.request.setFulfilled();
        eventBus.publish(PRODUCT_TOKEN_TOPIC);
      } catch (error) {
        self.request.setError(error as RequestFailure);
        getLogger('ProductToken').error('The product token is not available:', error);
      }
    }),
  }));

type ProductTokenStore = Instance<typeof ProductToken>;
