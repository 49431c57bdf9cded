import { storedDrafts } from '../../useDraft.ts';
import type { ScheduleDraft } from './scheduleDraft.ts';

/** Another window may go on with the same one: what each makes are assignments of its own. */
export const keptSchedules = storedDrafts<ScheduleDraft>('scheduleDraft', (left) => ({
  ...left,
  id: crypto.randomUUID(),
}));

/** The schedule with a free day in the place of an assignment that it has made, if it has, and the class has deleted. */
export function withoutDeleted(schedule: ScheduleDraft | undefined, id: string): ScheduleDraft | undefined {
  const deleted = schedule?.sent?.find((one) => one.id === id);
  if (!schedule || !deleted) return undefined;
  const empty = { contentNodes: [], sections: [], chapters: [] };
  const slots = schedule.slots.map((slot) => (slot.date === deleted.date ? { ...slot, ...empty } : slot));
  return { ...schedule, slots };
}
