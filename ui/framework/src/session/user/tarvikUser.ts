import { type Instance, types } from 'mobx-state-tree';

import { User } from './user.ts';

declare global {
  interface PageStores {
    tarvikUsers: TarvikUserStore;
  }
}

const text = types.maybeNull(types.string);

/** The signed-in user as it is kept between runs, for the pages and for whatever reads the stored record. */
export const TarvikUser = User.named('TarvikUser')
  .props({
    /** Tells the service region that holds the user's books. */
    identityRef: text,
    role: text,
    products: types.maybeNull(types.array(types.model('UserProduct', { role: text }))),
  })
  .actions((self) => ({
    /** Null when the token is no longer good. */
    setTarvikToken(token: string | null): void {
      self.token = token ?? '';
      self.isAuthenticated = token !== null;
    },
  }));

type TarvikUserStore = Instance<typeof TarvikUser>;
