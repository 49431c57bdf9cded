import { describe, expect, test } from 'vitest';

import { CommonUtils } from '../commonUtils.ts';

const subscription = {
  status: 'ACTIVE',
  entitlementLevel: 'BUNDLE',
  subscriptionSource: 'BOOKSTORE',
  subscriptionId: 's1',
  startDate: '2026-03-01',
};
const userWith = (...gpsSubscriptions: object[]) => ({ gpsSubscriptions });

test.each([
  { name: 'an active one', user: userWith(subscription), has: true },
  { name: 'a paused one', user: userWith({ ...subscription, status: 'PAUSED' }), has: true },
  { name: 'an ended one', user: userWith({ ...subscription, status: 'EXPIRED' }), has: false },
  { name: 'one without a level', user: userWith({ status: 'ACTIVE' }), has: false },
  { name: 'no list', user: {}, has: false },
  { name: 'no user', user: undefined, has: false },
])('hasSubscription with $name: $has', ({ user, has }) => {
  expect(CommonUtils.hasSubscription(user)).toBe(has);
});

test('asks for source, level and start', () => {
  const user = userWith(subscription);
  expect(CommonUtils.hasSubscriptionWithSource(user, 'BOOKSTORE')).toBe(true);
  expect(CommonUtils.hasSubscriptionWithSource(user, 'SHOP')).toBe(false);
  expect(CommonUtils.hasSubscriptionBasedOnEntitlementLevel(user, ['SINGLE'])).toBe(false);
  expect(
    CommonUtils.hasSubscriptionBasedOnEntitlementLevel(userWith({ ...subscription, status: 'PAUSED' })),
  ).toBe(false);

  const startedBefore = (date: string) =>
    CommonUtils.hasSubscriptionWithSourceStartDateRange(user, 'BOOKSTORE', date);
  expect([startedBefore('2026-03-02'), startedBefore('2026-03-01')]).toEqual([true, false]);
});

test('every bookstore subscription needs its book', () => {
  const { isAllActiveBookStoreHaveZintraEntitlements: areCovered } = CommonUtils;
  const books = [{ gpsSubscriptionOfBook: { subscriptionId: 's1' } }];
  expect(areCovered(userWith(subscription), books)).toBe(true);
  expect(areCovered(userWith(subscription, { ...subscription, subscriptionId: 's2' }), books)).toBe(false);
  expect(areCovered(userWith({ ...subscription, subscriptionSource: 'SHOP' }), books)).toBe(false);
  expect(areCovered(undefined, books)).toBe(false);
});

describe('the date on the banner', () => {
  const dated = {
    endDate: '2026-12-31',
    autoRenewal: [
      { period: 'FIRST14', type: 'AUTORENEWALBOOKSTORE', expirationDate: 'early' },
      { period: 'Last21', type: 'autoRenewalBookstore', expirationDate: 'late' },
    ],
    swapTitle: [{ period: 'first14', expirationDate: 'swap' }],
  };
  test.each([
    ['AUTORENEWALBOOKSTORE', 'late'],
    ['AUTORENEWALCREDITCARD', null],
    ['SWITCHTITLE', 'swap'],
    ['PAUSED', '2026-12-31'],
    ['EXPIRED', '2026-12-31'],
    ['OTHER', null],
    [null, null],
  ])('for %s is %s', (kind, date) => {
    expect(CommonUtils.getBannerExpirationDate(dated, kind)).toBe(date);
  });
});
