type SettingValue = string | number | boolean | null | SettingValue[] | SettingRecord;
export interface SettingRecord {
  [key: string]: SettingValue;
}

/**
 * What an installation is told about the service that it talks to: addresses, credentials, tenants.
 * Each section belongs to one reader; named blocks are laid over the tables that the program holds.
 */
export interface DeploymentSettings {
  host: HostSettings;
  /** Blocks of the framework's own configuration, by block name. */
  framework: Record<string, SettingRecord>;
  /** Blocks of the environment record, by block name. */
  environment: Record<string, SettingRecord>;
}

/** What the main process needs to know of the service. */
export interface HostSettings {
  /** The service's web domain, without a leading dot. */
  webDomain: string;
  /** The service's web site, whose cookies hold the content-delivery token. */
  webAddress: string;
  /** Address prefixes of login pages outside the web domain; like those inside they learn the device. */
  loginAddresses: string[];
  /** Address prefixes to which no cookies are sent. */
  cookielessAddresses: string[];
  /** Further hosts whose scripts the main page may run, such as those that a tag manager brings in. */
  scriptHosts?: string[];
  /** Feed that announces new versions, and the public key that their packages are signed with. */
  updateFeed?: string;
  updateKey?: string;
}
