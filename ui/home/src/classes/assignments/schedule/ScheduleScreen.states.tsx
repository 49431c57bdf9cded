import { AssignmentsContainer } from '@velmora/assignments/foundation';
import type { ComponentStates } from '@velmora/framework/components';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { useIntl } from 'react-intl';

import { ClassRoom } from '../../ClassRoom.ts';
import { SAMPLE_FACTS } from '../../sampleFacts.ts';
import { ScheduleScreen } from './ScheduleScreen.tsx';

export const componentStates: ComponentStates = {
  component: 'ScheduleScreen',
  states: { 'as it begins': () => <Sample /> },
};

const ROOM = new ClassRoom({ bookId: 'book' } as CourseEntry);

function Sample() {
  return (
    <AssignmentsContainer locale={useIntl().locale}>
      <ScheduleScreen room={ROOM} facts={SAMPLE_FACTS} onClose={() => {}} />
    </AssignmentsContainer>
  );
}
