import type { FeatureFlags } from './featureFlags.ts';

/** The settings that the page's services and screens read by key. Optional ones exist in some environments only. */
export interface Environment
  extends ServiceSettings, LinkSettings, ContentSettings, IdentitySettings, AnalyticsSettings {
  /** What differs from the program's own flags. */
  FEATURE_FLAGS?: Partial<FeatureFlags>;
}

/** Base addresses, to which their readers append paths, and time-outs in milliseconds. */
interface ServiceSettings {
  TARVIK_API_BASE_URL: string;
  TARVIK_API_TIMEOUT: number;
  /** For the list beside the text, which the same service gives. */
  TIMEOUT: number;
  TARVIK_SIN_API_BASE_URL: string;
  DRAVEL_API_BASE_URL: string;
  DRAVEL_API_BASE_URL_V2: string;
  DRAVEL_API_TIMEOUT: number;
  OMBRIN_API_BASE_URL: string;
  OMBRIN_API_V4_BASE_URL?: string;
  OMBRIN_API_TIMEOUT: number;
  SARVEL_API_BASE_URL: string;
  SARVEL_API_BASE_URL_V2: string;
  SARVEL_BOOKSHELF: string;
  SARVEL_API_TIMEOUT: number;
  FENNIC_API_BASE_URL: string;
  FENNIC_API_TIMEOUT: number;
  CSG_API_BASE_URL: string;
  CSG_API_TIMEOUT: number;
  IDC_API_BASE_URL: string;
  IDC_API_TIMEOUT: number;
  STPAPER_API_BASE_URL: string;
  STPAPER_API_TIMEOUT: number;
  PAPER_API_BASE_URL: string;
  ACR_API_BASE_URL: string;
  ACR_API_TIMEOUT: number;
  ULMET_API_BASE_URL: string;
  ULMET_API_TIMEOUT: number;
  VANTRELS_MAPPING_URL: string;
  VANTRELS_MAPPING_URL_TIMEOUT: number;
  QUILLON: { STREAM_BASE_URL: string; TENANT_ID: string; TENANT_KEY: string };
  QUILLON_URL_TIMEOUT: number;
  AUDIO_BOOK_API_BASE_URL: string;
  AUDIO_BOOK_API_TIMEOUT: number;
  BRANTEL_URL: string;
  V3_API_BASE_URL?: string;
  FOXIT_API_BASE_URL: string;
  FOXIT_URL?: string;
  BASE_URL?: string;
  BASE_URL_REGISTER?: string;
  SSO_URL?: string;
  USER_PROFILE_TIMEOUT: number;
  MEDIA: MediaSettings;
  STUDY: StudySettings;
}

/** From the name of an environment to the address there; "default" serves those without one of their own. */
export type AddressByEnvironment = Readonly<Record<string, string>>;

/** The services behind the study videos, practice and exams. All but the last address end with a slash. */
export interface StudySettings {
  VANTRELS_API: AddressByEnvironment;
  /** The web site that the cards lead to. */
  VANTRELS_SITE: AddressByEnvironment;
  /** Pictures, and the texts of films. */
  STATIC_FILES: AddressByEnvironment;
  /** Address on the media server, to which the id of a film is appended. */
  FILM_FILES: string;
  SECTION_MANAGER: AddressByEnvironment;
  SYLLABUS_SERVICE: AddressByEnvironment;
  /** The web site that matches students with jobs. */
  SKELD_SITE: AddressByEnvironment;
  /** The language application's pages. */
  TAVOLIN_SITE: AddressByEnvironment;
  /** Without a closing slash. */
  AGGREGATION_API: AddressByEnvironment;
}

/** Hosts stand without scheme and port, as media links name them. */
interface MediaSettings {
  /** The media servers: production, development, test, certification. */
  VALID_DOMAIN: string[];
  PACKAGE_SERVICE_HOST: string;
  PACKAGE_SERVICE_STAGING_HOST: string;
  /** Origins that answer in place of these hosts, where a local service stands in for them. */
  SERVER_ADDRESSES: Record<string, string>;
  /** Empty where players offer no casting: the script is not ours, and the main page reaches the user's files. */
  CAST_SENDER_SCRIPT_URL: string;
}

interface LinkSettings {
  PLUS_URL: string;
  FENNIC_URL: string;
  CONSOLE_URL: string;
  CONTENT_HOST: string;
  CONTENT_HOST_SIN_PROD: string;
  ONLINE_CHECK_URL: string;
  BROWSER_REQUIREMENTS_URL: string;
  PLAYER_URL: string;
  APPSFLYER_BASE_URL: string;
  STUDY_CHANNEL_URL: string;
  HELP_CENTER_NON_PELLUM: string;
  NEST_TEST: { START_LEARNING_CTA_URL: string };
  BOOKSHELF_CONFIG: BookshelfLinks;
  /** From a country code to the regional shop that serves it. */
  STORE_URL: Record<string, string>;
  ALGOLIA_SEARCH_CONFIG: SearchSettings;
}

interface BookshelfLinks {
  /** `checkout` and `addAnother` end in a query to which the caller appends the content tag. */
  checkout: string;
  addAnother: string;
  logo: string;
  vokkerHeader: string;
  /** The shop's root address. */
  vokkerSearch: string;
  purchase: string;
  updatePayment: string;
  faq: string;
  changePassword: string;
  updateProfile: string;
  chatbot: {
    url: string;
    eswUrl?: string;
    baseUrl: string;
    supportUrl: string;
    id: string;
    name: string;
    baseLiveAgentContentURL: string;
    baseLiveAgentURL: string;
    deploymentId: string;
    buttonId: string;
    eswLiveAgentDevName: string;
    isOfflineSupportEnabled: boolean;
  };
  more: {
    PELLUM_TERMS: string;
    PELLUM_PRIVACY: string;
    PELLUM_COOKIES: string;
    PELLUM_INFO: string;
    PELLUM_ACCESSIBILITY: string;
    PELLUM_NOTICE: string;
    PELLUM_VELMORA_ACCESSIBILITY: string;
    PELLUM_SUPPORT: string;
    PELLUM_APP: string;
    COMMUNITY_GUIDELINES: string;
  };
}

interface SearchSettings {
  appId: string;
  apiKey: string;
  productIndex: string;
  categoryIndex: string;
  accountUrl: string;
  changePassword: string;
  helpCenter: string;
  preferencesCenter: string;
  /** Ends in a query to which the caller appends the search text. */
  searchQuery: string;
  resetPassword: string;
}

interface ContentSettings {
  /** Origins of contents in book pages whose messages reach the reader; without it none do. */
  EMBEDDED_CONTENT_ORIGINS?: string[];
  /** Host in the name of the schema that stored formulas carry. */
  MATH_SCHEMA_HOST: string;
  /** Paths below `PLUS_URL`. */
  CASTREL_BASE_PATH: string;
  EPUB_BASE_PATH_AH: string;
  EPUB_STD_BASE_PATH: string;
  TESSIK_BASE_PATH: string;
  /** The empty text where it is set; not to be taken for an absent one. */
  EPUB_BASE_PATH?: string;
  SPDF_BASE_PATH: string;
  EPUB_KESTRO_BASE_PATH?: string;
  BASE_PATH?: string;
  /** Folders, with a closing "/", of one file for each book. */
  PAGE_LABEL_META_URL: string;
  PAGE_LABEL_SIN_META_URL: string;
  CLOUDFRONT_API_BASE_URL: string;
  CLOUD_FRONT_URL_JSON: string;
  /** From host and path of a content address to the content-delivery host that has it too. */
  DOMAIN_URLS: Record<string, string>;
  KESTRO_CONTENT_DOMAIN: string;
  FENNIC_CONTENT_DOMAIN: string;
  FENNIC_CDN_TOKEN_NAME: string;
  FENNIC_CDN_TOKEN_VALUE: string;
  SECURE_COOKIE: 'true' | 'false';
}

interface IdentitySettings {
  CLIENT_ID: string;
  ZINTRA_CLIENT_ID: string;
  SSI_CLIENT_ID: string;
  PRODUCT: string;
  PRODUCT_ZINTRA: string;
  PRODUCT_TOKEN: string;
  TENANT_ID: string;
  TENANT_KEY: string;
  TENANT_ID_FENNIC: string;
  TENANT_KEY_FENNIC: string;
  TENENT_REGION: string;
  SARVEL_TENENT_ID: string;
  SARVEL_TENENT_KEY: string;
  OMBRIN_API_KEY: string;
  OMBRIN_X_TENANTKEY: string;
  TARVIK_APP_ID: string;
  TARVIK_SIN_APP_ID: string;
  APP_ID?: string;
  HAWK_ALGORITHM: string;
  HAWK_ID: string;
  HAWK_KEY: string;
  SIN_HAWK_ID: string;
  SIN_HAWK_KEY: string;
  WENDRO_HAWK_ID?: string;
  WENDRO_HAWK_KEY?: string;
  TESSIK_X_CALLER?: string;
  MIRRAT_X_CALLER?: string;
  SYLLABUS_UPLOAD_TENANT_ID: string;
  GLOSS_ADMIN?: string;
  GLOSS_ADMIN_USER_ID?: string;
}

interface AnalyticsSettings {
  ENVIRONMENT: string;
  PARTNER_ENV: string;
  LOG_LEVEL: number;
  /** The locale whose messages are made up for tests of the layout. */
  PSEUDO_LOCALE_CODE: string | null;
  GTM_CONTAINER_ID: string;
  GTM_AH_CONTAINER_ID: string;
  GTM_AUTH: string;
  GTM_AH_AUTH: string;
  GTM_PREVIEW: string;
  GTM_AH_PREVIEW: string;
  PENDO_API_KEY: string;
  HARNESS_FME_BROWSER_SDK_KEY: string;
  HARNESS_FME_ANONYMOUS_TARGETING_KEY: string;
  /** Absent where sessions are not recorded. The script's address stands without its "https://". */
  SESSION_RECORDING?: { host: string; script: string; organization: string };
  /** Set where a local service with sample accounts stands in for the real one: the sign-in form comes filled in. */
  SAMPLE_ACCOUNT?: { email: string; password: string };
}
