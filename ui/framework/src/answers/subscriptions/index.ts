export { getAHKorvathConfig, isDalvoEnabled, isHEIUser } from './entitlements.ts';
export { hasSubscription, isVantrelsSubscriber } from './subscriptions.ts';
