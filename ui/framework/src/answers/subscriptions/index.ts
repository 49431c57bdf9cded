export {
  getAHKorvathConfig,
  getChannelAccess,
  isDalvoEnabled,
  isHEIUser,
  showKorvathInEReader,
} from './entitlements.ts';
export { hasSubscription, isVantrelsSubscriber } from './subscriptions.ts';
