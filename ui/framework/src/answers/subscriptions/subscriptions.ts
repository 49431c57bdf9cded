import { CONSTANTS } from '../../platform/constants/constants.ts';
import { localStringCompare } from '../../platform/values/texts.ts';
import { getNoOfDays } from '../../platform/values/time.ts';
import type { Subscription, UserRecord } from '../../session/user/userRecord.ts';
import { isSubscriptionIdFoundInBooks } from '../books/bookQuestions.ts';
import type { ShelfBook } from '../books/shelfBook.ts';

type Names = readonly string[];

const { ACTIVE_STATUS, BUNDLE_LEVEL, SUBSCRIBED_STATUSES, ENTITLEMENT_LEVELS, BOOKSTORE_SOURCE } = CONSTANTS;

export function hasSubscription(
  user?: UserRecord | null,
  statuses: Names = SUBSCRIBED_STATUSES,
  levels: Names = ENTITLEMENT_LEVELS,
): boolean {
  return listSubscriptions(user, statuses, levels).length > 0;
}

export function hasSubscriptionWithSource(
  user: UserRecord | null | undefined,
  source: string,
  statuses: Names = SUBSCRIBED_STATUSES,
  levels: Names = ENTITLEMENT_LEVELS,
): boolean {
  return listSubscriptions(user, statuses, levels).some((one) => one.subscriptionSource === source);
}

/** Whether such a subscription had begun before the date. */
export function hasSubscriptionWithSourceStartDateRange(
  user: UserRecord | null | undefined,
  source: string,
  date: string | number | Date,
  statuses: Names = SUBSCRIBED_STATUSES,
): boolean {
  return listSubscriptions(user, statuses, ENTITLEMENT_LEVELS).some(
    ({ subscriptionSource, startDate }) =>
      subscriptionSource === source && Boolean(startDate) && getNoOfDays(startDate as string, date) > 0,
  );
}

export function hasSubscriptionBasedOnEntitlementLevel(
  user?: UserRecord | null,
  levels: Names = ENTITLEMENT_LEVELS,
  statuses: Names = [ACTIVE_STATUS],
): boolean {
  return hasSubscription(user, statuses, levels);
}

/** Whether each of the user's bookstore subscriptions has its book on the shelf; no for a user without any. */
export function isAllActiveBookStoreHaveZintraEntitlements(
  user?: UserRecord | null,
  books?: readonly ShelfBook[] | null,
): boolean {
  const bought = listSubscriptions(user, [ACTIVE_STATUS], ENTITLEMENT_LEVELS).filter(
    ({ subscriptionSource }) => subscriptionSource === BOOKSTORE_SOURCE,
  );
  return (
    bought.length > 0 &&
    bought.every(({ subscriptionId }) => isSubscriptionIdFoundInBooks(subscriptionId, books))
  );
}

/** The date that the subscription banner of this kind names. */
export function getBannerExpirationDate(
  subscription?: Subscription | null,
  kind?: string | null,
): string | null {
  if (!subscription || !kind) return null;
  const { SUBSCRIPTION_BANNER, BANNER_PERIOD } = CONSTANTS;
  switch (kind) {
    case SUBSCRIPTION_BANNER.AUTORENEWALCREDITCARD:
    case SUBSCRIPTION_BANNER.AUTORENEWALBOOKSTORE: {
      const renewal = subscription.autoRenewal?.find(
        ({ period, type }) =>
          localStringCompare(period, BANNER_PERIOD.LAST21) && localStringCompare(type, kind),
      );
      return renewal?.expirationDate ?? null;
    }
    case SUBSCRIPTION_BANNER.SWITCHTITLE: {
      const swap = subscription.swapTitle?.find(({ period }) =>
        localStringCompare(period, BANNER_PERIOD.FIRST14),
      );
      return swap?.expirationDate ?? null;
    }
    case SUBSCRIPTION_BANNER.PAUSED:
    case SUBSCRIPTION_BANNER.EXPIRED:
      return subscription.endDate ?? null;
    default:
      return null;
  }
}

/** Whether the user's plan includes the study videos. */
export function isVantrelsSubscriber(user?: UserRecord | null): boolean {
  return user?.hasVantrelsAccess === true || hasSubscriptionBasedOnEntitlementLevel(user, [BUNDLE_LEVEL]);
}

function listSubscriptions(
  user: UserRecord | null | undefined,
  statuses: Names,
  levels: Names,
): Subscription[] {
  return (user?.gpsSubscriptions ?? []).filter(
    ({ status, entitlementLevel }) =>
      Boolean(status && entitlementLevel) &&
      statuses.includes(status as string) &&
      levels.includes(entitlementLevel as string),
  );
}
