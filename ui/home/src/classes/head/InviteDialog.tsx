import { AssignmentsContainer } from '@velmora/assignments/foundation';
import { ViewCourseIdModal } from '@velmora/assignments/insights';
import { useIntl } from 'react-intl';

import { useText } from './texts/index.ts';

interface InviteDialogProps {
  open: boolean;
  onClose: () => void;
  courseId?: string;
}

/** Shows what students join a course with. */
export function InviteDialog({ open, onClose, courseId }: InviteDialogProps) {
  const say = useText();
  const { locale } = useIntl();
  return (
    <AssignmentsContainer locale={locale}>
      <ViewCourseIdModal
        open={open}
        onClose={onClose}
        courseId={courseId}
        textInfo={{ copy: say('copy'), copied: say('copied'), courseLabel: say('courseId') }}
      />
    </AssignmentsContainer>
  );
}
