import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import type { Student } from '@velmora/assignments/classes';
import { CustomModal } from '@velmora/assignments/foundation';
import { EnrolmentInformationCard, NoticeHeader } from '@velmora/assignments/insights';
import { withoutSecrets } from '@velmora/framework/logging';
import { parseISO } from 'date-fns';
import { useState } from 'react';
import { useIntl } from 'react-intl';

import type { ClassRoom } from '../ClassRoom.ts';
import { Outcome } from '../Outcome.tsx';
import { useText } from './texts/index.ts';

interface StudentCardProps {
  room: ClassRoom;
  student: Student;
  onClose: () => void;
}

/** A student's place in the class, which the instructor can take away. */
export function StudentCard({ room, student, onClose }: StudentCardProps) {
  const say = useText();
  const { locale } = useIntl();
  const [isAsking, setIsAsking] = useState(false);
  const [removal, setRemoval] = useState<'waiting' | 'failed'>();
  const { id, name, status, role, enrolledDate, accessUntil } = student;
  const remove = async () => {
    setRemoval('waiting');
    try {
      await room.removeStudent(id);
      onClose();
    } catch (error) {
      console.warn('A student was not taken out of the class:', withoutSecrets(error));
      setRemoval('failed');
    }
  };
  return (
    <CustomModal open onClose={onClose} aria-label={name}>
      <Box sx={{ display: 'grid', gap: 2, width: 'min(28rem, calc(100vw - 96px))', paddingTop: 2 }}>
        <EnrolmentInformationCard
          locale={locale}
          item={{
            id,
            status: say(status === 'active' ? 'active' : 'inactive'),
            statusValue: status,
            enrolledDate: say('day', { date: parseISO(enrolledDate) }),
            access: accessUntil ? say('accessUntil', { date: parseISO(accessUntil) }) : say('fullAccess'),
            role: say(role === 'ta' ? 'role-ta' : 'role-student'),
            roleValue: role,
          }}
          textInfo={{
            enrolmentCardTitle: name,
            statusLabel: say('status'),
            enrolledLabel: say('enrolled'),
            accessLabel: say('access'),
            roleLabel: say('role'),
            title: say('removeTitle', { name }),
            content: say('removeText', { name }),
            cancelText: say('cancel'),
            deleteConfirmationConfirmText: say('removeConfirm'),
          }}
          isConfirmationCardOpen={isAsking}
          setIsConfirmationCardOpen={setIsAsking}
          handleConfirmDelete={() => void remove()}
        />
        {removal === 'waiting' && <Outcome isBusy />}
        {removal === 'failed' && (
          <div role="alert">
            <NoticeHeader type="danger" text={say('removeFailed', { name })} />
          </div>
        )}
        <Button color="error" sx={{ justifySelf: 'start' }} onClick={() => setIsAsking(true)}>
          {say('remove')}
        </Button>
      </Box>
    </CustomModal>
  );
}
