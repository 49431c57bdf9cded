/*
 * Decides from the browser's user agent which promotion fits the device, until the user dismisses
 * it. One flag hides all variants, and the system names exclude each other, so at most one is
 * shown.
 */
import Bowser from 'bowser';
import { type Instance, types } from 'mobx-state-tree';

/**
 * Must be spelled as Bowser reports them; a system that is not listed gets no desktop promotion.
 */
const DESKTOP_SYSTEMS = ['Windows', 'macOS', 'Linux', 'Chrome OS'];

/** Which promotion of the mobile application the user sees. */
export const Promo = types
  .model('Promo', { mobilePromoDismissed: types.boolean })
  .views((self) => ({
    get isApplePromoShown(): boolean {
      return !self.mobilePromoDismissed && operatingSystem() === 'iOS';
    },
    get isAndroidPromoShown(): boolean {
      return !self.mobilePromoDismissed && operatingSystem() === 'Android';
    },
    get isDesktopMobilePromoShown(): boolean {
      return !self.mobilePromoDismissed && DESKTOP_SYSTEMS.includes(operatingSystem());
    },
  }))
  .actions((self) => ({
    dismissMobilePromo(): void {
      self.mobilePromoDismissed = true;
    },
  }));

export type PromoStore = Instance<typeof Promo>;

function operatingSystem(): string {
  return Bowser.getParser(navigator.userAgent).getOSName();
}
