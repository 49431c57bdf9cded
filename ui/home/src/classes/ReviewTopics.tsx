import { BadgeTemplate, ContentTemplate, TextTemplate } from '@velmora/assignments/foundation';

import { useText } from './texts/index.ts';

const SHOWN = 2;

/** The topics that went worst, and how many more there are. */
export function ReviewTopics({ topics }: { topics: readonly string[] }) {
  const say = useText();
  if (topics.length === 0) return <TextTemplate text={say('nothingToReview')} />;
  const more = topics.length - SHOWN;
  return (
    <ContentTemplate>
      <BadgeTemplate topics={topics.slice(0, SHOWN)} status="needsreview" />
      {more > 0 && <TextTemplate text={`+${more}`} />}
    </ContentTemplate>
  );
}
