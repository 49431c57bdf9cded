/** Payload: `LoginRequest`. */
export const AUTH_LOGIN_REQUESTED = 'AUTH_LOGIN_REQUESTED';

/** Payload: `{ userId }`. */
export const AUTH_AUTHENTICATED = 'AUTH_AUTHENTICATED';

/** Follows the strategy's type in the topic on which the user's profile is fetched and saved. */
export const PROFILE_TOPIC_SUFFIX = '_USER_PROFILE_REQUESTED';

/** The profile service's answer: the profile, once the user stores hold it. */
export const USER_PROFILE_FETCHED = 'USER_PROFILE_FETCHED';

/** Payload: the failure. */
export const USER_PROFILE_FAILED = 'USER_PROFILE_FAILED';

/** Payload: "failed". The identity session cannot be renewed. */
export const TOKEN_VALIDATION_ERROR = 'TOKEN_VALIDATION_ERROR';
