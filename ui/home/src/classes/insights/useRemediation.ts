import { hasStudyCards, type TopicSelection } from '@velmora/assignments/insights';
import { env } from '@velmora/framework/environment';
import { getSignedIn } from '@velmora/framework/storage';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { useEffect } from 'react';

import { getRemediation } from '../remediation.ts';

/** What helps with the chosen topic, from the channel of the class's book. To be called by an observer. */
export function useRemediation({ channel_id: channel }: CourseEntry, selected: TopicSelection | undefined) {
  const channelId = typeof channel === 'string' ? channel : '';
  const { label: subChapterName = '', chapterTitle: chapterName = '' } = selected ?? {};
  const isWanted = hasStudyCards && Boolean(channelId && subChapterName);
  const store = getRemediation();
  useEffect(() => {
    if (isWanted) void store.fetch({ channelId, chapterName, subChapterName });
  }, [store, isWanted, channelId, chapterName, subChapterName]);
  return {
    channelId,
    env: env.ENVIRONMENT,
    getUserCallback,
    assets: isWanted ? store.getAssets({ channelId, chapterName, subChapterName }) : undefined,
  };
}

function getUserCallback() {
  const { userId, token } = getSignedIn();
  return userId && token ? { userId, token } : null;
}
