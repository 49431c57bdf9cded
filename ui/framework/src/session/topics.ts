import type { LoginRequest } from './authService.ts';
import type { ProfileRequest } from './userProfileService.ts';

declare global {
  interface BusTopics {
    AUTH_LOGIN_REQUESTED: [request: LoginRequest];
    AUTH_AUTHENTICATED: [identity: { userId: string }];
    /** The strategy's type stands before it. */
    [topic: `${string}_USER_PROFILE_REQUESTED`]: [request: ProfileRequest];
    /** The profile service's answer, once the user stores hold it. */
    USER_PROFILE_FETCHED_TOPIC: [profile: Record<string, unknown>];
    USER_PROFILE_FAILED: [error: unknown];
    /** The identity session cannot be renewed. */
    TOKEN_VALIDATION_ERROR: [outcome: 'failed'];
  }
}

export const AUTH_LOGIN_REQUESTED = 'AUTH_LOGIN_REQUESTED';
export const AUTH_AUTHENTICATED = 'AUTH_AUTHENTICATED';

/** Follows the strategy's type in the topic on which the user's profile is fetched and saved. */
export const PROFILE_TOPIC_SUFFIX = '_USER_PROFILE_REQUESTED';

export const USER_PROFILE_FETCHED_TOPIC = 'USER_PROFILE_FETCHED_TOPIC';
export const USER_PROFILE_FAILED = 'USER_PROFILE_FAILED';
export const TOKEN_VALIDATION_ERROR = 'TOKEN_VALIDATION_ERROR';
