import { getGlobal, getMainProcess } from '../connection/mainProcess.ts';
import { buildEnvironment } from './buildEnvironment.ts';
import type { Environment } from './environment.ts';

/** The page's settings. Empty until `loadEnvironment` is done, which the page's entry awaits. */
export const env = {} as Readonly<Environment>;

let currentApplication: string | undefined;
let deviceId: string | null = null;

/** A failure ends the page's start: nothing works without the settings. */
export async function loadEnvironment(): Promise<void> {
  const [configuredName, application, device, settings] = await Promise.all([
    getGlobal('USER_DATA_ENV_CONFIG'),
    getGlobal('USER_DATA_CURRENT_APP'),
    getGlobal('APP_DEVICE_INFO'),
    getMainProcess().request('get-settings', undefined),
  ]);
  const hostName = globalThis.location?.hostname ?? '';
  const built = buildEnvironment({ configuredName, hostName, settings: settings.environment });
  for (const key of Object.keys(env)) Reflect.deleteProperty(env, key);
  Object.assign(env, built);
  currentApplication = application;
  deviceId = device?.id ?? null;
}

/** Whether the application runs as the Zintra product; it runs as Kestro otherwise. */
export function isZintra(): boolean {
  return currentApplication === 'corvane';
}

/** The machine's id in reports; null when the main process has none. */
export function getDeviceId(): string | null {
  return deviceId;
}
