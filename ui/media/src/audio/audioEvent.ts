import type { AnalyticsEvent } from '@velmora/framework/analytics';
import { toSharedAddress } from '@velmora/framework/connection';

import { MEDIA_VERSION } from '../core/build.ts';

/** What every audio player reports of an action. Reports leave this machine. */
export function describeAudio(
  action: string,
  title: string | null | undefined,
  address: string | undefined,
): AnalyticsEvent {
  const id = address && toSharedAddress(address);
  return {
    category: 'Audio',
    action,
    data: { Title: title, ID: id },
    contentId: id,
    componentVersion: MEDIA_VERSION,
  };
}
