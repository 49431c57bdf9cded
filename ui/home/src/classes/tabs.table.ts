import type { ClassFacts } from '@velmora/assignments/classes';
import { type ComponentType, lazy } from 'react';

import type { ClassRoom } from './ClassRoom.ts';
import type en from './texts/en.json';

export interface ClassTabProps {
  /** Where changes go. */
  room: ClassRoom;
  facts: ClassFacts;
}

interface ClassTab {
  id: string;
  text: keyof typeof en;
  for: 'instructor' | 'student';
  Panel: ComponentType<ClassTabProps>;
}

/** What a class shows, in this order. Each is loaded when it is wanted. */
export const CLASS_TABS: ClassTab[] = [
  {
    id: 'assignments',
    text: 'assignments',
    for: 'instructor',
    Panel: lazy(async () => ({ default: (await import('./assignments/AssignmentsTab.tsx')).AssignmentsTab })),
  },
  {
    id: 'students',
    text: 'students',
    for: 'instructor',
    Panel: lazy(async () => ({ default: (await import('./StudentsTab.tsx')).StudentsTab })),
  },
  {
    id: 'insights',
    text: 'insights',
    for: 'instructor',
    Panel: lazy(async () => ({ default: (await import('./insights/InsightsTab.tsx')).InsightsTab })),
  },
  {
    id: 'settings',
    text: 'settings',
    for: 'instructor',
    Panel: lazy(async () => ({ default: (await import('./SettingsTab.tsx')).SettingsTab })),
  },
  {
    id: 'assignments',
    text: 'assignments',
    for: 'student',
    Panel: lazy(async () => ({
      default: (await import('./insights/OwnAssignmentsTab.tsx')).OwnAssignmentsTab,
    })),
  },
  {
    id: 'review',
    text: 'review',
    for: 'student',
    Panel: lazy(async () => ({ default: (await import('./insights/ReviewTab.tsx')).ReviewTab })),
  },
];
