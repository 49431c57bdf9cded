import type { Environment } from './environment.ts';

type DeepPartial<Value> = Value extends object ? { [Key in keyof Value]?: DeepPartial<Value[Key]> } : Value;

export type BlockName = 'base' | 'dev' | 'qa' | 'qaInt' | 'stg' | 'prod';

/** What is the same for every installation; addresses, credentials and tenants come with its settings. */
export const ENVIRONMENT_BLOCKS = {
  base: {
    TARVIK_API_TIMEOUT: 20_000,
    TIMEOUT: 20_000,
    DRAVEL_API_TIMEOUT: 60_000,
    OMBRIN_API_TIMEOUT: 20_000,
    SARVEL_API_TIMEOUT: 10_000,
    FENNIC_API_TIMEOUT: 10_000,
    CSG_API_TIMEOUT: 10_000,
    IDC_API_TIMEOUT: 10_000,
    STPAPER_API_TIMEOUT: 10_000,
    ACR_API_TIMEOUT: 10_000,
    ULMET_API_TIMEOUT: 10_000,
    VANTRELS_MAPPING_URL_TIMEOUT: 10_000,
    QUILLON_URL_TIMEOUT: 60_000,
    AUDIO_BOOK_API_TIMEOUT: 10_000,
    USER_PROFILE_TIMEOUT: 20_000,
    CASTREL_BASE_PATH: 'epub/castrelViewer',
    EPUB_BASE_PATH_AH: 'epub/castrel',
    EPUB_STD_BASE_PATH: 'epub/standard',
    TESSIK_BASE_PATH: 'eps/grelmo/api/item',
    FENNIC_CDN_TOKEN_NAME: 'fennic-cdn-token',
    SECURE_COOKIE: 'false',
    PRODUCT: 'KESTRO',
    PRODUCT_ZINTRA: 'Fennic',
    PRODUCT_TOKEN: '1',
    TENENT_REGION: 'IRE',
    HAWK_ALGORITHM: 'sha256',
    ENVIRONMENT: 'stg',
    PARTNER_ENV: 'prod',
    LOG_LEVEL: 3,
    PSEUDO_LOCALE_CODE: 'pt',
    GTM_PREVIEW: 'env-77',
    GTM_AH_PREVIEW: 'env-4',
    BOOKSHELF_CONFIG: { chatbot: { isOfflineSupportEnabled: false } },
    ALGOLIA_SEARCH_CONFIG: {
      productIndex: 'stg2-pellum-product-index',
      categoryIndex: 'stg2-pellum-category-index',
    },
  },
  dev: {
    ENVIRONMENT: 'dev',
    PRODUCT_TOKEN: '80153',
    BOOKSHELF_CONFIG: { chatbot: { isOfflineSupportEnabled: false } },
    ALGOLIA_SEARCH_CONFIG: {
      productIndex: 'ppe-pellum-product-index',
      categoryIndex: 'ppe-pellum-category-index',
    },
  },
  qa: {
    ENVIRONMENT: 'stg',
    PARTNER_ENV: 'stg',
    SECURE_COOKIE: 'true',
    SARVEL_API_TIMEOUT: 20_000,
    GTM_PREVIEW: 'env-5',
  },
  qaInt: {
    ENVIRONMENT: 'qaInt',
    PARTNER_ENV: 'qaInt',
    GTM_PREVIEW: 'env-78',
  },
  stg: {
    ENVIRONMENT: 'stg',
    PARTNER_ENV: 'stg',
    SECURE_COOKIE: 'true',
    GTM_PREVIEW: 'env-79',
  },
  prod: {
    ENVIRONMENT: 'prod',
    PARTNER_ENV: 'prod',
    SECURE_COOKIE: 'true',
    PRODUCT_TOKEN: '80153',
    PSEUDO_LOCALE_CODE: null,
    EPUB_BASE_PATH: '',
    GTM_PREVIEW: 'env-2',
    GTM_AH_PREVIEW: 'env-1',
    BOOKSHELF_CONFIG: { chatbot: { isOfflineSupportEnabled: false } },
    ALGOLIA_SEARCH_CONFIG: {
      productIndex: 'live-pellum-product-index',
      categoryIndex: 'live-pellum-category-index',
    },
  },
} satisfies Record<BlockName, DeepPartial<Environment>>;

const SHOP_CAMPAIGN = '?utm_source=authhome&utm_medium=display&utm_campaign=XXLEGP0721PLUS&utm_content=';

/** Queries that the addresses of the settings get. */
export const LINK_QUERIES = {
  BOOKSHELF_CONFIG: {
    checkout: SHOP_CAMPAIGN,
    addAnother: SHOP_CAMPAIGN,
    logo: '?utm_source=authhome&utm_medium=webapp&utm_campaign=logo&utm_content=logo',
  },
  ALGOLIA_SEARCH_CONFIG: {
    searchQuery: '?utm_source=authhome&utm_medium=webapp&utm_campaign=search&utm_content=searchbar&aq=',
  },
} satisfies DeepPartial<Environment>;

/** The block of the web reader's own hosts, by the name under which the settings list them. */
export const WEB_READER_BLOCKS = {
  dev: 'dev',
  qa: 'stg',
  staging: 'stg',
  qaInt: 'qaInt',
  prod: 'prod',
} satisfies Record<string, BlockName>;
