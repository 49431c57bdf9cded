export { PRODUCT_TOKEN_TOPIC } from './productToken.ts';
export { Gpsdetail } from './subscription.ts';
export { TarvikUser } from './tarvikUser.ts';
export { Organization, SIGNED_OUT_USER, User } from './user.ts';
