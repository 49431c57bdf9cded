import type { DeploymentSettings } from '@velmora/contract';

import environment from '../../app/settings/environment.json';
import framework from '../../app/settings/framework.json';
import host from '../../app/settings/host.json';

/** The sample settings, with the local service at the given origin; in Node.js and in the page. */
export function readSampleSettings(service: string): DeploymentSettings {
  const text = JSON.stringify({ host, framework, environment }).replaceAll('{service}', service);
  return JSON.parse(text) as DeploymentSettings;
}
