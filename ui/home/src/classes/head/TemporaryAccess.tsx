import Box from '@mui/material/Box';
import { AssignmentsContainer, InlineActionAlert } from '@velmora/assignments/foundation';
import { TempAccessEmailModal } from '@velmora/assignments/insights';
import { dateTimeUtils } from '@velmora/framework/dates';
import { getFeatureFlags } from '@velmora/framework/environment';
import { withoutSecrets } from '@velmora/framework/logging';
import { callTOPDPRedirectAPI, getPDPPageURLV2 } from '@velmora/framework/purchases';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { parseISO } from 'date-fns';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { useIntl } from 'react-intl';

import { exemptionOf } from '../classProgress.ts';
import type { ClassRoom } from '../ClassRoom.ts';
import { useText } from './texts/index.ts';

/** A student who has written several addresses would have the letter sent to others as well. */
const ONE_ADDRESS = /^[^\s,;<>]+$/;

/** Tells an instructor of students whose access ends soon, and prepares a letter to them. */
export const TemporaryAccess = observer(function TemporaryAccess({ room }: { room: ClassRoom }) {
  const say = useText();
  const { locale } = useIntl();
  const [isWriting, setIsWriting] = useState(false);
  const [shop, setShop] = useState<string>();
  const today = dateTimeUtils.formatDateToStorage(new Date());
  const students = (room.facts?.students ?? []).filter(
    (student) => (student.accessUntil ?? '') >= today && exemptionOf(student) !== 'inactive',
  );
  const ends = students.map(({ accessUntil }) => accessUntil!).toSorted();
  if (!ends[0]) return null;

  const write = () => {
    setIsWriting(true);
    findShop(room.book).then(setShop, (error: unknown) => {
      console.warn('The page of the book in the shop was not found:', withoutSecrets(error));
    });
  };
  const { book_title: book, courseName: course } = room.book;
  const link = shop
    ? [{ text: say('letterLink') }, { text: say('coursePage'), isLink: true, href: shop }]
    : [];
  return (
    <AssignmentsContainer locale={locale}>
      <Box sx={{ '& > *': { marginBottom: 0 } }}>
        <InlineActionAlert
          feedbackVariant="info"
          message={say('temporary', { count: students.length, date: parseISO(ends[0]) })}
          emailAction={{ label: say('write'), onClick: write, show: true }}
        />
      </Box>
      <TempAccessEmailModal
        open={isWriting}
        onClose={() => setIsWriting(false)}
        config={{
          header: { title: say('letterTitle'), subTitle: say('letterHint') },
          linkDetails: [
            {
              title: say('to'),
              linkText: students
                .map(({ email }) => email)
                .filter((email) => ONE_ADDRESS.test(email))
                .join(', '),
              CTA: say('copy'),
              copiedCTA: say('copied'),
            },
            {
              title: say('message'),
              subInstructions: [
                {
                  segments: [
                    { text: say('letterBegin', { book, course }) },
                    ...link,
                    { text: say('letterEnd') },
                  ],
                },
              ],
              CTA: say('copy'),
              copiedCTA: say('copied'),
            },
          ],
        }}
      />
    </AssignmentsContainer>
  );
});

/** The page of the shop where students of the course get its book. */
async function findShop({ course_id: courseId }: CourseEntry): Promise<string | undefined> {
  const request = await callTOPDPRedirectAPI(null, { courseId });
  return (request && getPDPPageURLV2(request, '', getFeatureFlags())) ?? undefined;
}
