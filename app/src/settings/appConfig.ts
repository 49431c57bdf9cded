import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { MainValues } from './mainValues.ts';
import { requireSettings, SettingError } from './settingError.ts';

export interface AppConfig {
  APP_ENV: string;
  DEV_TOOL?: string | boolean;
  APPLICATION?: string;
  TITLE?: string;
}

/** What holds until the configuration file has been read once: the service that people use. */
let current: AppConfig = { APP_ENV: 'prod' };

export function currentAppConfig(): AppConfig {
  return current;
}

/**
 * Reads the application configuration again. When it can't be read, everything stays as it was.
 * VELMORA_APPLICATION stands in for `APPLICATION`, so that one installation can run as either product.
 */
export function readAppConfig(pageFolder: string, values: MainValues): AppConfig {
  const path = join(pageFolder, 'appConfig.json');
  let read: AppConfig | undefined;
  try {
    read = JSON.parse(readFileSync(path, 'utf8')) as AppConfig;
  } catch {
    console.error('local file read error');
  }
  if (read) {
    requireSettings(read, path, ['APP_ENV']);
    current = { ...read, APPLICATION: readGivenProduct() ?? read.APPLICATION };
  }
  values.set('USER_DATA_ENV_CONFIG', current.APP_ENV);
  values.set('USER_DATA_CURRENT_APP', current.APPLICATION ?? '');
  return current;
}

function readGivenProduct(): string | undefined {
  const { VELMORA_APPLICATION: given } = process.env;
  if (!given || ['kestro', 'corvane'].includes(given)) return given;
  throw new SettingError(`VELMORA_APPLICATION is neither kestro nor corvane: ${given}`);
}

export interface Product {
  name: string;
  version: string;
}

/** Product name and version from the environment file: lines of the form NAME=value. */
export function readProduct(pageFolder: string, fallback: Product): Product {
  let text = '';
  try {
    text = readFileSync(join(pageFolder, 'envConfig'), 'utf8');
  } catch {
    console.error('The environment file was not read.');
  }
  const read = (name: string) => new RegExp(`^${name}=(.+)$`, 'm').exec(text)?.[1]?.trim();
  return { name: read('PRODUCT_NAME') ?? fallback.name, version: read('VERSION') ?? fallback.version };
}
