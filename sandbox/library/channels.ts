import type { EntitlementItem } from './manifest.ts';

type ChannelFacts = Pick<
  EntitlementItem,
  'channel_id' | 'channel_name' | 'channel_mapping_type' | 'secondary_vantrels'
>;

const ids = (...names: string[]) => names.map((channel_id) => ({ channel_id }));

/** The study-video channel that goes with a title, by the name of its cover: both products have the same titles. */
const CHANNELS: Record<string, ChannelFacts> = {
  waves: { channel_id: 'physics', channel_name: 'Physics', channel_mapping_type: 'EXACT' },
  'night-sky': { channel_id: 'astronomy', channel_name: 'Astronomy', channel_mapping_type: 'EXACTLITE' },
  kitchen: { channel_id: 'chemistry', channel_name: 'Chemistry', channel_mapping_type: 'EXACT' },
  numbers: { channel_id: 'statistics', channel_name: 'Statistics', channel_mapping_type: 'EXACT' },
  notebook: {
    channel_id: 'physics',
    channel_name: 'Physics',
    channel_mapping_type: 'RELATED',
    secondary_vantrels: ids('statistics', 'chemistry'),
  },
  tree: {
    channel_id: 'biology',
    channel_name: 'Biology',
    channel_mapping_type: 'RELATED',
    secondary_vantrels: ids('chemistry', 'astronomy'),
  },
};

export function channelOf({
  cover_image_url: cover,
}: Pick<EntitlementItem, 'cover_image_url'>): ChannelFacts {
  return CHANNELS[/([^/]+)\.svg$/.exec(cover)?.[1] ?? ''] ?? {};
}
