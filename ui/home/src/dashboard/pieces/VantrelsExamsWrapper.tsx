import { getObjectInStorage } from '@velmora/framework/storage';
import { studyComponents } from '@velmora/study/components';
import { lazy, memo, Suspense, useMemo, useState } from 'react';

import { ErrorBoundary } from './ErrorBoundary.tsx';
import { Loader } from './Loader.tsx';

export interface ExamsProps {
  env: string;
  locale?: string;
  channelId: string;
  onBoarding?: boolean;
  onComplete?: () => void;
  onMaybeLater?: () => void;
  onScreenChange?: (screen: string) => void;
  onGoToVantrels?: () => void;
  onOfflineAction?: () => void;
  onStateChange?: (state: string) => void;
  locationInApp?: string | null;
  orvixCourseIds?: readonly string[];
  examsPeriod?: boolean;
}

const nothing = () => {};
const NO_COURSES: readonly string[] = [];

/** Mounts the exams of the study widgets for the signed-in user. */
export const VantrelsExamsWrapper = memo(function VantrelsExamsWrapper({
  userId,
  orvixCourseIds = NO_COURSES,
  ...props
}: ExamsProps & { userId: string }) {
  const [Exams] = useState(() => lazy(async () => ({ default: await studyComponents.VantrelsExams() })));
  const getUserCallback = useMemo(
    () => () => ({
      userId,
      // Tokens are renewed while the widget stands.
      token: getObjectInStorage<{ currentToken?: string }>('orielSession')?.currentToken ?? '',
    }),
    [userId],
  );
  // A list with the same first course is the same to the widget.
  const [courses, setCourses] = useState(orvixCourseIds);
  if (courses[0] !== orvixCourseIds[0]) setCourses(orvixCourseIds);
  return (
    <ErrorBoundary>
      <Suspense fallback={<Loader isSmall />}>
        <Exams
          onBoarding={false}
          examsPeriod={false}
          locationInApp={null}
          onComplete={nothing}
          onMaybeLater={nothing}
          onScreenChange={nothing}
          onGoToVantrels={nothing}
          onOfflineAction={nothing}
          onStateChange={nothing}
          {...props}
          orvixCourseIds={courses}
          getUserCallback={getUserCallback}
        />
      </Suspense>
    </ErrorBoundary>
  );
});
