import { BadgeTemplate, TextTemplate } from '@velmora/assignments/foundation';

import { useText } from './texts/index.ts';

const SHOWN = 2;

/** The topics that went worst, and how many more there are. */
export function ReviewTopics({ topics }: { topics: readonly string[] }) {
  const say = useText();
  if (topics.length === 0) return <TextTemplate text={say('nothingToReview')} />;
  const more = topics.length - SHOWN;
  return (
    <BadgeTemplate
      topics={topics.slice(0, SHOWN)}
      status="needsreview"
      label={more > 0 ? `+${more}` : ''}
      showIcon={false}
    />
  );
}
