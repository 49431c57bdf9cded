import type { SettingRecord } from '@velmora/contract';

import { getGlobal, getMainProcess } from '../connection/mainProcess.ts';
import { CONFIG_BLOCKS } from './frameworkConfig.table.ts';

export interface FrameworkSettings {
  LOG_LEVEL: number;
  /** The identity service: session script, cookies page and sign-out addresses lie below it. */
  ULMET_BASE_URL: string;
  INT_LOGIN_URL: string;
  INT_BASE_URL: string;
  INT_TIMEOUT: number;
  USER_PROFILE_BASE_URL: string;
  USER_PROFILE_TIMEOUT: number;
  SARVEL_API_BASE_URL: string;
  SARVEL_API_TIMEOUT: number;
  FENNIC: string;
  BROWSER_CHECK_SCRIPT: string;
  BROWSER_CHECK_STYLE: string;
  /** The shop's sign-out address, which leads on to its sign-in page. */
  VOKKER_SIGNIN_URL: string;
  SSI_VOKKER_SIGNIN_URL: string;
  PELLUM_DOMAIN: string;
  FENNIC_DOMAIN: string;
  LAUNCH_DARKLY_BASE_URL: string;
  LD_ENVIRONMENT: string;
  LD_API_ACCESS_KEY: string;
  CP_URL: string;
  /** Holds "{ULMET_BASE_URL}" and "{CLIENT_ID}" in place of their values. */
  TPI_LOGOUT_URL: string;
  /** Set in production only. */
  FR_BASE_URL?: string;
  /** The tag manager's script; absent where there is none. */
  TAG_MANAGER_SCRIPT?: string;
}

let base: SettingRecord = CONFIG_BLOCKS.base;
let block: SettingRecord = {};

/** The framework's own settings for the environment in force, apart from the application's `env`. */
export const FrameworkConfig = {
  get<Key extends keyof FrameworkSettings>(key: Key): FrameworkSettings[Key] {
    return (block[key] ?? base[key]) as FrameworkSettings[Key];
  },

  /** Takes the block of the environment; one without a block of its own name is production. */
  choose(environment: string | undefined, settings: Record<string, SettingRecord>): void {
    const { base: common, ...blocks } = CONFIG_BLOCKS;
    const name = environment && Object.hasOwn(blocks, environment) ? environment : 'prod';
    base = { ...common, ...settings.base };
    block = { ...blocks[name as keyof typeof blocks], ...settings[name] };
  },
};

/** To be awaited by the page's entry before anything else of the framework is used. */
export async function loadFrameworkConfig(): Promise<void> {
  const [environment, settings] = await Promise.all([
    getGlobal('USER_DATA_ENV_CONFIG'),
    getMainProcess().request('get-settings', undefined),
  ]);
  FrameworkConfig.choose(environment, settings.framework);
}
