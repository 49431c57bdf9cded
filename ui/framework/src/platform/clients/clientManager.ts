import axios, { type AxiosInstance, isAxiosError } from 'axios';

import { FrameworkConfig, type FrameworkSettings } from '../environment/frameworkConfig.ts';

interface ClientSettings {
  baseURL: keyof FrameworkSettings;
  timeout?: keyof FrameworkSettings;
}

const CLIENTS = {
  'ulmet-oriel': { baseURL: 'ULMET_BASE_URL' },
  'user-profile': { baseURL: 'USER_PROFILE_BASE_URL', timeout: 'USER_PROFILE_TIMEOUT' },
  sarvel: { baseURL: 'SARVEL_API_BASE_URL', timeout: 'SARVEL_API_TIMEOUT' },
  integration: { baseURL: 'INT_BASE_URL', timeout: 'INT_TIMEOUT' },
} satisfies Record<string, ClientSettings>;

export type ClientName = keyof typeof CLIENTS;

/** Hands out one HTTP client for each service. */
export class ClientManager {
  private readonly clients = new Map<ClientName, AxiosInstance>();

  get(service: ClientName): AxiosInstance {
    const known = this.clients.get(service);
    if (known) return known;
    const settings: ClientSettings | undefined = CLIENTS[service];
    if (!settings) throw new Error(`There is no HTTP client for the service "${service}".`);
    const client = axios.create({
      baseURL: String(FrameworkConfig.get(settings.baseURL)),
      timeout: settings.timeout ? Number(FrameworkConfig.get(settings.timeout)) : 0,
    });
    client.interceptors.response.use(undefined, nameNetworkFailure);
    this.clients.set(service, client);
    return client;
  }
}

/**
 * The browser tells a page only that the network failed. What it knows besides decides the code, so that
 * callers can tell a passing state of the machine from a refusal of the service.
 */
function nameNetworkFailure(error: unknown): Promise<never> {
  if (isAxiosError(error) && error.code === 'ERR_NETWORK') {
    error.code = navigator.onLine ? 'ERR_NETWORK_IO_SUSPENDED' : 'ERR_INTERNET_DISCONNECTED';
  }
  throw error;
}

export const clientManager = new ClientManager();
