import type { SettingRecord } from '@velmora/contract';

import { isRecord } from '../values/records.ts';
import type { Environment } from './environment.ts';
import {
  type BlockName,
  ENVIRONMENT_BLOCKS,
  LINK_QUERIES,
  WEB_READER_BLOCKS,
} from './environmentBlocks.table.ts';
import { REGIONAL_SHOPS } from './regionalShops.table.ts';

export interface EnvironmentChoice {
  /** The environment that the installation is configured for; anything unknown means production. */
  configuredName: string | undefined;
  /** Empty for a page without a host. */
  hostName: string;
  /** The deployment's values, by block. */
  settings: Record<string, SettingRecord>;
}

/** Lays the chosen blocks over each other. A block replaces the nested records of earlier ones whole. */
export function buildEnvironment({ configuredName, hostName, settings }: EnvironmentChoice): Environment {
  const block = (name: BlockName) => layOver(ENVIRONMENT_BLOCKS[name], settings[name]);
  const shops = settings[configuredName === 'stg' ? 'stagingShops' : 'productionShops'];
  const merged = {
    ...block('base'),
    STORE_URL: toStoreLinks(shops ?? {}),
    ...settings.shared,
    ...block(chooseBlock(configuredName, hostName, settings.webReaderHosts ?? {})),
  };
  return completeLinks(merged as unknown as Environment);
}

function chooseBlock(configuredName: string | undefined, hostName: string, hosts: SettingRecord): BlockName {
  for (const [kind, block] of Object.entries(WEB_READER_BLOCKS)) {
    const names = hosts[kind];
    if (Array.isArray(names) && names.includes(hostName)) return block;
  }
  return configuredName === 'stg' || configuredName === 'qa' ? configuredName : 'prod';
}

/** One block's own settings join the program's values key by key, nested records included. */
function layOver(values: SettingRecord, settings: SettingRecord = {}): SettingRecord {
  const result: SettingRecord = { ...values };
  for (const [key, value] of Object.entries(settings)) {
    const known = result[key];
    result[key] = isRecord(known) && isRecord(value) ? layOver(known, value) : value;
  }
  return result;
}

function toStoreLinks(shops: SettingRecord): SettingRecord {
  return Object.fromEntries(
    Object.entries(REGIONAL_SHOPS).flatMap(([shop, countries]) =>
      countries.split(' ').map((country) => [country, shops[shop] ?? '']),
    ),
  );
}

function completeLinks(record: Environment): Environment {
  const shelf = { ...record.BOOKSHELF_CONFIG };
  for (const [name, query] of Object.entries(LINK_QUERIES.BOOKSHELF_CONFIG)) {
    shelf[name as keyof typeof LINK_QUERIES.BOOKSHELF_CONFIG] += query;
  }
  const search = { ...record.ALGOLIA_SEARCH_CONFIG };
  const resetQuery = new URLSearchParams({
    client_id: record.SSI_CLIENT_ID,
    login_success_url: `${record.PLUS_URL}/home`,
  });
  search.searchQuery += LINK_QUERIES.ALGOLIA_SEARCH_CONFIG.searchQuery;
  search.resetPassword += `?${resetQuery}`;
  return { ...record, BOOKSHELF_CONFIG: shelf, ALGOLIA_SEARCH_CONFIG: search };
}
