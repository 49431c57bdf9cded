import Box from '@mui/material/Box';
import type { Confidence } from '@velmora/assignments/classes';
import { EmptyStateCard } from '@velmora/assignments/foundation';
import { ReviewComponent, type TopicSelection, useRemediation } from '@velmora/assignments/insights';
import { getFeatureFlags } from '@velmora/framework/environment';
import { withoutSecrets } from '@velmora/framework/logging';
import { pageContainerTracker } from '@velmora/framework/reports';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { useIntl } from 'react-intl';

import { titleOf } from '../classProgress.ts';
import { toSectionAddress, useBookNavigate } from '../sectionAddress.ts';
import type { ClassTabProps } from '../tabs.table.ts';
import { addAssets, chapterOf, groupAnswers, toReviewSections } from './reviewSections.ts';
import { useText } from './texts/index.ts';
import { useNotice } from './useNotice.tsx';

/** By this attribute it is reported that the films were seen. */
const SEEN = { 'data-componentid': 'REVIEW_REMEDIATION_CONTAINER' };

/** What a student has answered, by how sure the student is of it. */
export const ReviewTab = observer(function ReviewTab({ room, facts }: ClassTabProps) {
  const say = useText();
  const { locale } = useIntl();
  const navigate = useBookNavigate(room.book);
  const [selected, setSelected] = useState<TopicSelection>();
  const [tell, notice] = useNotice();
  const sections = useMemo(() => toReviewSections(facts, say), [facts, say]);
  const remediation = useRemediation(room.book.channel_id, selected);
  const { assets } = remediation;
  const data =
    assets && selected ? sections.map((section) => addAssets(section, selected, assets)) : sections;
  useEffect(() => {
    // The films of each topic are there a moment after its questions.
    if (assets) pageContainerTracker(getFeatureFlags());
  }, [assets]);

  if (facts.attempts.length === 0) {
    return (
      <EmptyStateCard
        iconName="BrainIcon"
        title={say('nothingToReviewTitle')}
        description={say('nothingToReview')}
      />
    );
  }
  const rate = async (questionId: string, assignmentId: unknown, confidence: Confidence) => {
    const last = groupAnswers(facts)
      .get(`${assignmentId as string | null} ${questionId}`)
      ?.at(-1);
    if (!last) return;
    try {
      await room.rate(last, confidence);
    } catch (error) {
      console.warn('A rating was not saved:', withoutSecrets(error));
      tell({ text: say('notRated'), isProblem: true });
    }
  };
  const openSection = (text: string) => {
    const question = facts.questions
      .flatMap((chapter) => chapter.questions)
      .find(
        ({ question_stem: stem, pageId }) =>
          stem === text &&
          titleOf(pageId, facts) === selected?.label &&
          chapterOf(pageId, facts) === selected.chapterTitle,
      );
    if (question) void navigate(toSectionAddress(room.book, question.pageId));
  };
  return (
    <Box sx={{ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: 2 }}>
      {notice}
      <ReviewComponent
        locale={locale}
        headerTitle={say('review')}
        data={data}
        suggestedRemediationConfig={{
          ...remediation,
          show: assets !== undefined && assets.length > 0,
          title: say('remediation'),
        }}
        remediationContainerProps={SEEN}
        onSelect={setSelected}
        onQuestionStatusChange={({ questionId, assignmentId, newStatus }) =>
          void rate(questionId, assignmentId, newStatus.toLowerCase().replace(' ', '') as Confidence)
        }
        threeDotMenuItems={[
          { id: 'section', label: say('openSection'), iconName: 'OpenBookIcon', callback: openSection },
        ]}
      />
    </Box>
  );
});
