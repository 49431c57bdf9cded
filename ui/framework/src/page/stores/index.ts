export { AppState } from './appState.ts';
export { Promo } from './promo.ts';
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
