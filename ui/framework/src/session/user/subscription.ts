import { types } from 'mobx-state-tree';

const text = types.maybeNull(types.string);
const flag = types.maybeNull(types.boolean);
const number = types.maybeNull(types.number);

const Discount = types.model('Discount', { type: text });

const swapTitle = types.model('swapTitle', {
  period: text,
  count: number,
  allowSwap: flag,
  allowRenew: flag,
  expirationDate: text,
});

const autoRenewal = types.model('autoRenewal', {
  period: text,
  showRenewalAlert: flag,
  type: text,
  expirationDate: text,
});

/** One subscription of the user. */
export const Gpsdetail = types.model('Gpsdetail', {
  nextBillingDate: text,
  canceledAt: text,
  endDate: text,
  entitlementLevel: text,
  entitlementType: text,
  userId: text,
  frequency: text,
  createdAt: text,
  createdBy: text,
  subscriptionType: text,
  frequencyType: text,
  swapTitleCount: number,
  maxEntitlements: types.maybeNull(types.integer),
  autoRenew: flag,
  subscriptionId: text,
  productModelId: text,
  startDate: text,
  status: text,
  entitlementTier: text,
  projectedCancellationDate: text,
  discount: types.maybeNull(types.array(Discount)),
  subscriptionSource: text,
  swapTitle: types.maybeNull(types.array(swapTitle)),
  autoRenewal: types.maybeNull(types.array(autoRenewal)),
});
