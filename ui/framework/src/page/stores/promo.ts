import { type Instance, types } from 'mobx-state-tree';

declare global {
  interface PageStores {
    promo: PromoStore;
  }
}

/** The first that fits counts: phones name a desktop system as well. */
const SYSTEMS = { apple: /iPhone|iPad|iPod/, android: /Android/, desktop: /Windows|Mac OS X|Linux|CrOS/ };

/** Which promotion of the mobile application the user sees. */
export const Promo = types
  .model('Promo', { mobilePromoDismissed: types.boolean })
  .views((self) => ({
    get isApplePromoShown(): boolean {
      return !self.mobilePromoDismissed && isOn('apple');
    },
    get isAndroidPromoShown(): boolean {
      return !self.mobilePromoDismissed && isOn('android');
    },
    get isDesktopMobilePromoShown(): boolean {
      return !self.mobilePromoDismissed && isOn('desktop');
    },
  }))
  .actions((self) => ({
    dismissMobilePromo(): void {
      self.mobilePromoDismissed = true;
    },
  }));

type PromoStore = Instance<typeof Promo>;

function isOn(system: keyof typeof SYSTEMS): boolean {
  const found = Object.entries(SYSTEMS).find(([, pattern]) => pattern.test(navigator.userAgent));
  return found?.[0] === system;
}
