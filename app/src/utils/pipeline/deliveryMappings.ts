import { env } from '@velmora/framework/environment';
import { withoutSecrets } from '@velmora/framework/logging';
import axios from 'axios';

import { getDomainObjectVal } from './contentCookies.ts';

const MAPPING_KEYS = ['KESTRO_EPUB', 'KESTRO_PDF'] as const;

/**
 * Stores where the content-delivery network serves the books' content now: for each kind of book a text of
 * source, "##" and delivery address. Without a network the stored mappings stay.
 */
export async function loadDeliveryMappings(): Promise<void> {
  try {
    const { data } = await axios.get<Partial<Record<string, string>>>(env.CLOUD_FRONT_URL_JSON, {
      adapter: 'fetch',
    });
    if (typeof data !== 'object') throw new Error('The content service sent no mappings.');
    for (const key of MAPPING_KEYS) {
      localStorage.setItem(key, data[key] ?? '');
      // Nothing is fetched from a host that the settings don't name.
      if (!getDomainObjectVal(env.DOMAIN_URLS, key)) localStorage.removeItem(key);
    }
  } catch (error) {
    console.warn('The delivery mappings were not loaded:', withoutSecrets(error));
  }
}
