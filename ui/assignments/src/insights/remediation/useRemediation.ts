import { env } from '@velmora/framework/environment';
import { getSignedIn } from '@velmora/framework/storage';
import { AssetTypes } from '@velmora/study/services';
import { useEffect, useState } from 'react';

import { getRemediation } from './remediationStore.ts';

/** All that the study-video service has. */
const TYPES = { video: Object.values<string>(AssetTypes), practice: ['multiple-choice', 'simple-questions'] };

/** A section of a book, by its title and that of its chapter. */
interface Topic {
  label: string;
  chapterTitle?: string;
}

/** What helps with a topic, from the channel of its book. To be called by an observer. */
export function useRemediation(channel: unknown, topic: Topic | undefined) {
  const channelId = typeof channel === 'string' ? channel : '';
  const { label: subChapterName = '', chapterTitle: chapterName = '' } = topic ?? {};
  const isWanted = Boolean(channelId && subChapterName);
  const store = getRemediation();
  const key = [channelId, chapterName, subChapterName].join('\n');
  const [answered, setAnswered] = useState<string>();
  useEffect(() => {
    if (!isWanted) return;
    void store.fetch({ channelId, chapterName, subChapterName }).then(() => setAnswered(key));
  }, [store, isWanted, channelId, chapterName, subChapterName, key]);
  const assets = isWanted ? store.getAssets({ channelId, chapterName, subChapterName }) : undefined;
  return {
    channelId,
    env: env.ENVIRONMENT,
    getUserCallback,
    assets,
    type: TYPES,
    /** It is not yet known whether there is something. */
    isLoading: isWanted && !assets && answered !== key,
  };
}

function getUserCallback() {
  const { userId, token } = getSignedIn();
  return userId && token ? { userId, token } : null;
}
