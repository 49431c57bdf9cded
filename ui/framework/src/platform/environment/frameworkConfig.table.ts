import type { SettingRecord } from '@velmora/contract';

/** What each environment's block holds besides the deployment's own addresses and credentials. */
export const CONFIG_BLOCKS = {
  base: {
    LOG_LEVEL: 5,
    INT_TIMEOUT: 10_000,
    SARVEL_API_TIMEOUT: 20_000,
    USER_PROFILE_TIMEOUT: 20_000,
    FENNIC: 'FENNIC',
    LD_ENVIRONMENT: 'staging',
    TPI_LOGOUT_URL: '{ULMET_BASE_URL}/login/showIdpLogout?client_id={CLIENT_ID}',
  },
  stg: {},
  qa: {},
  qaInt: {},
  preprod: {},
  prod: {
    LOG_LEVEL: 3,
    SARVEL_API_TIMEOUT: 10_000,
    LD_ENVIRONMENT: 'production',
  },
} satisfies Record<string, SettingRecord>;
