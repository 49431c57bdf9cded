import type { AxiosInstance } from 'axios';

import { FrameworkConfig } from '../environment/frameworkConfig.ts';
import { defineService } from './defineService.ts';

/** The framework's own services. Other packages define theirs beside the code that asks them. */
const SERVICES = {
  'ulmet-oriel': defineService({ address: () => FrameworkConfig.get('ULMET_BASE_URL') }),
  'user-profile': defineService({
    address: () => FrameworkConfig.get('USER_PROFILE_BASE_URL'),
    timeout: () => FrameworkConfig.get('USER_PROFILE_TIMEOUT'),
  }),
  sarvel: defineService({
    address: () => FrameworkConfig.get('SARVEL_API_BASE_URL'),
    timeout: () => FrameworkConfig.get('SARVEL_API_TIMEOUT'),
  }),
  integration: defineService({
    address: () => FrameworkConfig.get('INT_BASE_URL'),
    timeout: () => FrameworkConfig.get('INT_TIMEOUT'),
  }),
};

export type ClientName = keyof typeof SERVICES;

/** Hands out one HTTP client for each service. */
export class ClientManager {
  get(service: ClientName): AxiosInstance {
    const open = Object.hasOwn(SERVICES, service) ? SERVICES[service] : undefined;
    if (!open) throw new Error(`There is no HTTP client for the service "${service}".`);
    return open();
  }
}

export const clientManager = new ClientManager();
