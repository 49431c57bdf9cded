import { buildAddress } from '@velmora/framework/addresses';

import type { StudyAsset } from '../assets/studyAsset.ts';
import { getVantrelsUrl } from '../services/addresses.ts';

/** The asset's page on the study-video site, which is told from where its visitor comes; "" when it has none. */
export function getAssetAddress({ vantrelsUrl }: StudyAsset, env: string, source?: string): string {
  return vantrelsUrl ? buildAddress(getVantrelsUrl(env) + vantrelsUrl, [], { CEP: source }) : '';
}
