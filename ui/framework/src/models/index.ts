export { ApiState, type ApiStateStore, ErrorModel, type RequestFailure } from './apiState.ts';
export { AppState, type AppStateStore } from './appState.ts';
export { Assignment, type AssignmentRecord, type AssignmentStore } from './assignment.ts';
export { Bookshelf, type BookshelfStore, Bookshelves, type BookshelvesStore } from './bookshelves.ts';
export { HeroBanner, type HeroBannerStore } from './heroBanner.ts';
export { type ActiveCourseTab, HeroDashboardController } from './heroDashboard.ts';
export { PRODUCT_TOKEN_TOPIC, ProductToken, type ProductTokenStore } from './productToken.ts';
export { Promo, type PromoStore } from './promo.ts';
export {
  apiStateProperty,
  historyProperty,
  languageProperty,
  type PropertyCheck,
  routeMatchProperty,
  tagManagerProperty,
  userProperty,
} from './propertyChecks.ts';
export { registerPageStores } from './registerPageStores.ts';
export { Gpsdetail } from './subscription.ts';
export { TarvikUser, type TarvikUserStore } from './tarvikUser.ts';
export { Organization, SIGNED_OUT_USER, User, type UserStore } from './user.ts';
