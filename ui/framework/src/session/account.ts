import type { InternalAxiosRequestConfig } from 'axios';

import { env, isZintra } from '../platform/environment/env.ts';
import { localStringCompare } from '../platform/values/texts.ts';
import { authService } from './authService.ts';
import type { UserRecord } from './user/userRecord.ts';

/** The identity client id of the running product. */
export function getClientId(): string {
  return isZintra() ? env.ZINTRA_CLIENT_ID : env.CLIENT_ID;
}

export function getDeviceType(): string {
  return 'desktop';
}

/** Whether someone else signed in on the user's behalf, as the page's address then tells. */
export function isGhostAccount(): boolean {
  return localStringCompare(new URLSearchParams(location.search).get('isTpi'), 'y');
}

/** Zintra accounts belong to the shop. */
export function isZintraUser(user?: UserRecord | null): boolean {
  return Boolean(user?.isPellumUser);
}

export function isInternalUser(user?: UserRecord | null): boolean {
  return localStringCompare(user?.source?.type, 'internal');
}

/** For the clients whose tokens the authentication does not handle. */
export function handleRequestIntercept(request: InternalAxiosRequestConfig): InternalAxiosRequestConfig {
  return authService.addCorrelationId(request);
}
