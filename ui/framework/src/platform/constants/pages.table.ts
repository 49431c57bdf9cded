/** The links of a book page, the product pages and the account menu. */
export const PAGE_CONSTANTS = {
  LINK_TYPE: { FLV: 'FLV', IPADAPP: 'IPADAPP', JAZZASSET: 'JAZZASSET', LTILINK: 'LTILINK', SWF: 'SWF' },
  FILE_FORMAT: { FLV_FORMAT: '.flv', SWF_FORMAT: '.swf' },

  HOME_QUERY: 'source=desktop',
  HOME2_QUERY_PARAM: 'home2',
  HOME2_REDIRECT_VALUE: 'home2',
  /** Part of the host names that serve sign-ins from a partner's platform. */
  TPI_HOST_PART: 'tpi',

  MY_ACCOUNT_ENTRY_ID: 'My Account',
  PREFERENCES_ENTRY_ID: 'Preferences Center',
  CHANGE_PASSWORD_ENTRY_ID: 'Change Password',
  RESET_PASSWORD_ENTRY_ID: 'Reset Password',
  HELP_CENTER_ENTRY_ID: 'Help Center',

  /** Stands where an address is expected when the redirect service has to find it first. */
  PDP_REDIRECT_MARKER: 'PDP_REDIRECT',
  PDP_REDIRECT_TOPIC: 'PDP_REDIRECT_REQUESTED',
  PDP_REDIRECT_FETCHED_TOPIC: 'PDP_REDIRECT_FETCHED',
  PDP_REDIRECT_FAILED_TOPIC: 'PDP_REDIRECT_FAILED',

  FENNIC_CDN_TOKEN_COOKIE: 'fennic-cdn-token',
} as const;
