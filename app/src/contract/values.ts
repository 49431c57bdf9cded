/** The machine that the application runs on, as the login pages and analytics learn of it. */
export interface DeviceInfo {
  id: string;
  device: string;
  os: string;
  browser: string;
  display: string;
}

/** What the main process keeps about the book that is open in the reader. */
export interface CurrentBook {
  contentType: string;
  webBasePath: string;
  /** Pictures that no browser shows, and those to show in their place; both by their path in the content folder. */
  standIns?: Record<string, string>;
}

/** Named values of the main process, which pages read with "getGlobal". */
export interface MainProcessValues {
  USER_DATA_BASE_PATH: string;
  USER_DATA_DOWNLOAD_PATH: string;
  USER_DATA_EXTRACTED_PATH: string;
  USER_DATA_ASSETS_PATH: string;
  USER_DATA_LOCALE_FILE_PATH: string;
  USER_DATA_ENV_CONFIG: string;
  USER_DATA_CURRENT_APP: string;
  USER_DATA_DEVICE_ID: string;
  APP_DEVICE_INFO: DeviceInfo;
  APP_VERSION: string;
  NO_NETWORK_HTMLPOPUP_PATH: string;
  IS_PRODUCTION: boolean;
  bookContentPath: string;
  CURRENT_BOOK: CurrentBook;
}
