export { PRODUCT_TOKEN_TOPIC, ProductToken, type ProductTokenStore } from './productToken.ts';
export { Gpsdetail } from './subscription.ts';
export { TarvikUser, type TarvikUserStore } from './tarvikUser.ts';
export { Organization, SIGNED_OUT_USER, User, type UserStore } from './user.ts';
export type { Subscription, UserRecord } from './userRecord.ts';
