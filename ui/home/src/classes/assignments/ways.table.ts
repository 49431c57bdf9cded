import type { OnboardingActionId } from '@velmora/assignments/onboarding';
import { type ComponentType, lazy } from 'react';

import type { ClassTabProps } from '../tabs.table.ts';

export interface WayProps extends ClassTabProps {
  /** Leads back to the list of assignments. */
  onClose: () => void;
}

export interface Way {
  id: Exclude<OnboardingActionId, 'learn-more'>;
  /** Takes the place of the list until it is closed; loaded when it is wanted. */
  Screen: ComponentType<WayProps>;
}

/** How instructors make assignments, in the order in which they are offered. */
export const WAYS: Way[] = [
  {
    id: 'manual-setup',
    Screen: lazy(async () => ({ default: (await import('./AssignmentScreen.tsx')).AssignmentScreen })),
  },
  {
    id: 'assisted-scheduling',
    Screen: lazy(async () => ({ default: (await import('./schedule/ScheduleScreen.tsx')).ScheduleScreen })),
  },
  {
    id: 'auto-create-assignments',
    Screen: lazy(async () => ({ default: (await import('./syllabus/SyllabusScreen.tsx')).SyllabusScreen })),
  },
];
