import { AssignmentsContainer, InfoDialog } from '@velmora/assignments/foundation';
import { CourseHeader, NoticeHeader } from '@velmora/assignments/insights';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { useIntl } from 'react-intl';
import { useNavigate } from 'react-router';

import { classKey, isClassOfInstructor } from '../ClassRoom.ts';
import { listFacts } from './courseFacts.ts';
import { listOtherBooks } from './otherBooks.ts';
import { useText } from './texts/index.ts';
import { useClassBook } from './useClassBook.ts';

interface ClassHeaderProps {
  entry: CourseEntry;
  /** Shows what students join with. */
  onInvite: () => void;
}

/** A course and its book at the top of the home page. The cover gets the book, a button opens it once it is here. */
export const ClassHeader = observer(function ClassHeader({ entry, onInvite }: ClassHeaderProps) {
  const say = useText();
  const { locale } = useIntl();
  const navigate = useNavigate();
  const [isAbout, setIsAbout] = useState(false);
  const { book, canDownload, failure } = useClassBook(entry);
  const about = typeof entry.description === 'string' ? entry.description : '';
  const isTeaching = isClassOfInstructor(entry);
  const header = useRef<HTMLDivElement>(null);
  const focused = useRef<Element>(null);
  useEffect(() => {
    // Once the book is here, its cover is no button any more: the keys go on with the one that opens it.
    if (canDownload || !focused.current || focused.current.isConnected) return;
    const buttons = [...(header.current?.querySelectorAll('button') ?? [])];
    buttons.find(({ textContent }) => textContent === say('openBook'))?.focus();
  }, [canDownload, say]);
  return (
    <AssignmentsContainer locale={locale}>
      <div ref={header} onFocus={({ target }) => void (focused.current = target)}>
        <CourseHeader
          course={{
            title: entry.courseName,
            metaData: listFacts(entry, say),
            courseMenu: listOtherBooks(entry).map((other) => ({
              label: other.book_title ?? '',
              callback: () => void navigate(`/classes/${classKey(other)}`),
            })),
            inviteStudents: { text: say('invite'), callback: onInvite },
          }}
          book={{
            ...book,
            titleInfo: { ...book.titleInfo, tooltip: say('aboutBook'), callback: () => setIsAbout(true) },
          }}
          config={{
            showCourse: true,
            showBook: true,
            showInTwoColumns: true,
            showBookActions: true,
            showDownload: canDownload,
            showTitleInfo: Boolean(about),
            showInviteStudents: isTeaching,
            showCourseMenu: listOtherBooks(entry).length > 0,
          }}
        />
      </div>
      {failure && (
        <div role="alert">
          <NoticeHeader type="danger" text={failure} />
        </div>
      )}
      <InfoDialog
        open={isAbout}
        onClose={() => setIsAbout(false)}
        title={entry.book_title ?? ''}
        content={about}
        confirmText={say('close')}
      />
    </AssignmentsContainer>
  );
});
