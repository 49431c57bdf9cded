import { afterEach, expect, test } from 'vitest';

import { readSampleSettings } from '../../../../../tests/support/settings.ts';
import { FrameworkConfig } from './frameworkConfig.ts';

const settings = {
  base: { ULMET_BASE_URL: 'https://id.example/staging', USER_PROFILE_BASE_URL: 'https://profile.example' },
  qa: { USER_PROFILE_BASE_URL: 'https://qa.profile.example' },
  prod: { ULMET_BASE_URL: 'https://id.example/live' },
};

afterEach(() => FrameworkConfig.choose(undefined, {}));

test.each([
  {
    environment: 'stg',
    ULMET_BASE_URL: 'https://id.example/staging',
    LOG_LEVEL: 5,
    SARVEL_API_TIMEOUT: 20_000,
  },
  {
    environment: 'qa',
    ULMET_BASE_URL: 'https://id.example/staging',
    LOG_LEVEL: 5,
    SARVEL_API_TIMEOUT: 20_000,
  },
  {
    environment: 'prod',
    ULMET_BASE_URL: 'https://id.example/live',
    LOG_LEVEL: 3,
    SARVEL_API_TIMEOUT: 10_000,
  },
  {
    environment: undefined,
    ULMET_BASE_URL: 'https://id.example/live',
    LOG_LEVEL: 3,
    SARVEL_API_TIMEOUT: 10_000,
  },
])('lays the block of $environment over the base block', ({ environment, ...expected }) => {
  FrameworkConfig.choose(environment, settings);
  expect(FrameworkConfig.get('ULMET_BASE_URL')).toBe(expected.ULMET_BASE_URL);
  expect(FrameworkConfig.get('LOG_LEVEL')).toBe(expected.LOG_LEVEL);
  expect(FrameworkConfig.get('SARVEL_API_TIMEOUT')).toBe(expected.SARVEL_API_TIMEOUT);
  expect(FrameworkConfig.get('USER_PROFILE_BASE_URL')).toBe(
    environment === 'qa' ? 'https://qa.profile.example' : 'https://profile.example',
  );
  expect(FrameworkConfig.get('TPI_LOGOUT_URL')).toBe(
    '{ULMET_BASE_URL}/login/showIdpLogout?client_id={CLIENT_ID}',
  );
});

test.each(['stg', 'qa', 'qaInt', 'preprod', 'prod'])('has sample addresses for %s', (environment) => {
  const { framework } = readSampleSettings('http://127.0.0.1:1');
  FrameworkConfig.choose(environment, framework);
  const addresses = [
    'ULMET_BASE_URL',
    'USER_PROFILE_BASE_URL',
    'SARVEL_API_BASE_URL',
    'SSI_VOKKER_SIGNIN_URL',
    'CP_URL',
  ] as const;
  for (const key of addresses) expect(FrameworkConfig.get(key)).toMatch(/^http:\/\/127\.0\.0\.1:1\/./);
  expect(FrameworkConfig.get('FR_BASE_URL') !== undefined).toBe(environment === 'prod');
  expect(FrameworkConfig.get('LD_API_ACCESS_KEY')).toHaveLength(40);
});
