import { afterEach, describe, expect, test, vi } from 'vitest';

import { loadSampleEnvironment } from '../../../../../tests/support/sampleEnvironment.ts';
import { env, isZintra } from './env.ts';

const EVERYWHERE = `
  TARVIK_API_BASE_URL TARVIK_API_TIMEOUT TIMEOUT TARVIK_SIN_API_BASE_URL DRAVEL_API_BASE_URL DRAVEL_API_BASE_URL_V2
  DRAVEL_API_TIMEOUT OMBRIN_API_BASE_URL OMBRIN_API_TIMEOUT SARVEL_API_BASE_URL SARVEL_API_TIMEOUT SARVEL_BOOKSHELF
  SARVEL_API_BASE_URL_V2 FENNIC_API_BASE_URL FENNIC_API_TIMEOUT CSG_API_BASE_URL CSG_API_TIMEOUT IDC_API_BASE_URL
  IDC_API_TIMEOUT STPAPER_API_BASE_URL STPAPER_API_TIMEOUT PAPER_API_BASE_URL ACR_API_BASE_URL ACR_API_TIMEOUT
  ULMET_API_BASE_URL ULMET_API_TIMEOUT VANTRELS_MAPPING_URL VANTRELS_MAPPING_URL_TIMEOUT QUILLON QUILLON_URL_TIMEOUT
  AUDIO_BOOK_API_BASE_URL AUDIO_BOOK_API_TIMEOUT BRANTEL_URL FOXIT_API_BASE_URL USER_PROFILE_TIMEOUT
  PLUS_URL FENNIC_URL CONSOLE_URL CONTENT_HOST CONTENT_HOST_SIN_PROD ONLINE_CHECK_URL BROWSER_REQUIREMENTS_URL
  PLAYER_URL APPSFLYER_BASE_URL STUDY_CHANNEL_URL HELP_CENTER_NON_PELLUM NEST_TEST BOOKSHELF_CONFIG
  ALGOLIA_SEARCH_CONFIG STORE_URL CASTREL_BASE_PATH EPUB_BASE_PATH_AH EPUB_STD_BASE_PATH TESSIK_BASE_PATH
  SPDF_BASE_PATH PAGE_LABEL_META_URL PAGE_LABEL_SIN_META_URL CLOUDFRONT_API_BASE_URL CLOUD_FRONT_URL_JSON DOMAIN_URLS
  KESTRO_CONTENT_DOMAIN FENNIC_CONTENT_DOMAIN FENNIC_CDN_TOKEN_NAME FENNIC_CDN_TOKEN_VALUE SECURE_COOKIE
  CLIENT_ID ZINTRA_CLIENT_ID SSI_CLIENT_ID PRODUCT PRODUCT_ZINTRA PRODUCT_TOKEN TENANT_ID TENANT_KEY TENANT_ID_FENNIC
  TENANT_KEY_FENNIC TENENT_REGION SARVEL_TENENT_ID SARVEL_TENENT_KEY OMBRIN_API_KEY OMBRIN_X_TENANTKEY TARVIK_APP_ID
  TARVIK_SIN_APP_ID HAWK_ALGORITHM HAWK_ID HAWK_KEY SIN_HAWK_ID SIN_HAWK_KEY SYLLABUS_UPLOAD_TENANT_ID
  ENVIRONMENT PARTNER_ENV LOG_LEVEL PSEUDO_LOCALE_CODE GTM_CONTAINER_ID GTM_AH_CONTAINER_ID GTM_AUTH GTM_AH_AUTH
  GTM_PREVIEW GTM_AH_PREVIEW PENDO_API_KEY HARNESS_FME_BROWSER_SDK_KEY HARNESS_FME_ANONYMOUS_TARGETING_KEY
  MATH_SCHEMA_HOST SESSION_RECORDING SAMPLE_ACCOUNT MEDIA STUDY FEATURE_FLAGS`;

const QA_ONLY = `BASE_URL_REGISTER APP_ID GLOSS_ADMIN GLOSS_ADMIN_USER_ID WENDRO_HAWK_ID
  WENDRO_HAWK_KEY BASE_URL BASE_PATH FOXIT_URL EPUB_KESTRO_BASE_PATH SSO_URL OMBRIN_API_V4_BASE_URL`;

const names = (text: string) => text.trim().split(/\s+/);

async function load(configuredName?: string, hostName = '', application = 'kestro') {
  vi.stubGlobal('location', { hostname: hostName });
  await loadSampleEnvironment('http://127.0.0.1:4000', {
    USER_DATA_ENV_CONFIG: configuredName,
    USER_DATA_CURRENT_APP: application,
  });
}

afterEach(() => vi.unstubAllGlobals());

describe('a desktop page', () => {
  test.each([
    {
      configuredName: 'stg',
      extra: 'BASE_URL_REGISTER',
      values: {
        ENVIRONMENT: 'stg',
        PARTNER_ENV: 'stg',
        SECURE_COOKIE: 'true',
        PRODUCT_TOKEN: '1',
        GTM_PREVIEW: 'env-79',
      },
      shop: 'http://127.0.0.1:4000/staging/store',
      index: 'stg2-pellum-product-index',
    },
    {
      configuredName: 'qa',
      extra: QA_ONLY,
      values: {
        ENVIRONMENT: 'stg',
        PARTNER_ENV: 'stg',
        SARVEL_API_TIMEOUT: 20_000,
        PSEUDO_LOCALE_CODE: 'pt',
      },
      shop: 'http://127.0.0.1:4000/store',
      index: 'stg2-pellum-product-index',
    },
    {
      configuredName: undefined,
      extra: 'TESSIK_X_CALLER MIRRAT_X_CALLER EPUB_BASE_PATH V3_API_BASE_URL',
      values: { ENVIRONMENT: 'prod', PRODUCT_TOKEN: '80153', PSEUDO_LOCALE_CODE: null, EPUB_BASE_PATH: '' },
      shop: 'http://127.0.0.1:4000/store',
      index: 'live-pellum-product-index',
    },
  ])(
    'configured for $configuredName has its settings',
    async ({ configuredName, extra, values, shop, index }) => {
      await load(configuredName);

      expect(Object.keys(env).toSorted()).toEqual([...names(EVERYWHERE), ...names(extra)].toSorted());
      expect(env).toMatchObject(values);
      expect(env.STORE_URL['GBR']).toBe(shop);
      expect(env.ALGOLIA_SEARCH_CONFIG.productIndex).toBe(index);
    },
  );

  test('takes production for an unknown name, and its nested records whole', async () => {
    await load('stg');
    expect(env.BOOKSHELF_CONFIG.chatbot.eswUrl).toBeDefined();

    await load('Stg');
    expect(env.ENVIRONMENT).toBe('prod');
    expect(env.BOOKSHELF_CONFIG.chatbot).not.toHaveProperty('eswUrl');
    expect(env.BOOKSHELF_CONFIG.chatbot.isOfflineSupportEnabled).toBe(false);
  });
});

test.each([
  { hostName: 'reader.velmora.example', environment: 'prod', gtm: 'env-2' },
  { hostName: 'qa.reader.velmora.example', environment: 'stg', gtm: 'env-79' },
  { hostName: 'qaint.reader.velmora.example', environment: 'qaInt', gtm: 'env-78' },
  { hostName: 'dev2.reader.velmora.example', environment: 'dev', gtm: 'env-77' },
])("the web reader's host $hostName decides on the block, not on the shops", async (expected) => {
  await load('stg', expected.hostName);

  expect(env).toMatchObject({ ENVIRONMENT: expected.environment, GTM_PREVIEW: expected.gtm });
  expect(env.STORE_URL['USA']).toBe('http://127.0.0.1:4000/staging/store');
});

test('knows 201 country codes, three of them in two letters', async () => {
  await load();

  expect(Object.keys(env.STORE_URL)).toHaveLength(201);
  expect(Object.keys(env.STORE_URL).filter((code) => code.length === 2)).toEqual(['BG', 'CO', 'MO']);
  expect(env.STORE_URL['US']).toBeUndefined();
});

test('completes the links of shop and account', async () => {
  await load();

  expect(env.BOOKSHELF_CONFIG.checkout).toBe(
    'http://127.0.0.1:4000/store/etextbooks?utm_source=authhome&utm_medium=display&utm_campaign=XXLEGP0721PLUS&utm_content=',
  );
  const reset = new URL(env.ALGOLIA_SEARCH_CONFIG.resetPassword);
  expect(reset.searchParams.get('client_id')).toBe(env.SSI_CLIENT_ID);
  expect(reset.searchParams.get('login_success_url')).toBe('http://127.0.0.1:4000/plus/home');
});

test('tells the running product', async () => {
  await load('stg', '', 'corvane');
  expect(isZintra()).toBe(true);

  await load('stg', '', 'kestro');
  expect(isZintra()).toBe(false);
});
