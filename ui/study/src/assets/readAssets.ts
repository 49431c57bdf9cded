import { isRecord } from '@velmora/framework/values';

import type { StudyAsset } from './studyAsset.ts';

/** The assets of a list that was answered, each once. The service writes null for what an asset lacks. */
export function readAssets(list: readonly object[]): StudyAsset[] {
  const assets = list.map((asset) => withoutNulls(asset) as StudyAsset).filter(({ id }) => id);
  return [...new Map(assets.map((asset) => [asset.id, asset])).values()];
}

function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.filter((item) => item !== null).map(withoutNulls);
  if (!isRecord(value)) return value;
  const known = Object.entries(value).filter(([, member]) => member !== null);
  return Object.fromEntries(known.map(([name, member]) => [name, withoutNulls(member)]));
}
