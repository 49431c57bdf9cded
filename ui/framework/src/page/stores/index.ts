export { AppState, type AppStateStore } from './appState.ts';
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
