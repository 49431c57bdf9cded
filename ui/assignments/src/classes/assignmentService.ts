import { isRecord } from '@velmora/framework/values';

import { pathOf, service } from './classClient.ts';
import type { ClassAssignment, ClassSettings } from './classRecords.ts';
import { readAssignments } from './readRecords.ts';

export interface AssignmentChanges {
  /**
   * New assignments, and known ones as they are to be. Whoever makes one makes its id (`crypto.randomUUID()`), so
   * that a list which is sent again after a lost answer counts once.
   */
  save?: readonly Required<ClassAssignment>[];
  /** The ids of assignments to which no student has answered yet. */
  remove?: readonly string[];
}

/** Makes all of the changes or none, and gives the assignments that the class has now. */
export async function changeAssignments(
  courseId: string,
  bookId: string,
  changes: AssignmentChanges,
): Promise<ClassAssignment[]> {
  const { data } = await service().post<unknown>(`${pathOf(courseId, bookId)}/assignments`, changes);
  if (!Array.isArray(data)) throw new Error('The service did not take the assignments.');
  return readAssignments(data);
}

export async function saveClassSettings(
  courseId: string,
  bookId: string,
  settings: ClassSettings,
): Promise<ClassSettings> {
  const { data } = await service().put<unknown>(`${pathOf(courseId, bookId)}/settings`, settings);
  if (!isRecord(data)) throw new Error('The service did not take the settings.');
  return data as unknown as ClassSettings;
}
