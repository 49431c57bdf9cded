import { CONSTANTS } from '../../platform/constants/constants.ts';

export interface AssetParams {
  title?: string;
  duration?: string;
  thumbUrl?: string;
  question?: { params?: AssetParams | string };
  rtext?: string;
}

/** An asset's parameters; some services send them as JSON text. */
export function getAssetParamsData(params?: AssetParams | string | null): AssetParams | null {
  if (typeof params !== 'string') return params ?? null;
  try {
    return JSON.parse(params) as AssetParams | null;
  } catch {
    return null;
  }
}

/** The popular cards stand for no single channel. */
export function getChannelIdForVantrelsCardEvent(location: string, channelId?: string | null): string | null {
  const { POPULAR_VANTRELS_SLIDER, POPULAR_VANTRELS_EMPTY_STATE } = CONSTANTS.CHANNEL_CARD_COMPONENT;
  const isPopular = location === POPULAR_VANTRELS_SLIDER || location === POPULAR_VANTRELS_EMPTY_STATE;
  return (!isPopular && channelId) || null;
}
