/*
 * Fetches the extra material of a book in three steps, each a callback of `resourceProvider`
 * wrapped in a promise. A first list decides whether there is anything for the stored role, a
 * multi-level list is then filtered by the same role test, and what remains is handed on for
 * download. An error given to a callback rejects nothing here.
 */
import { DataFormatter } from '@velmora/framework';

import type { PipelineObserver } from './BackgroundTaskUtils.ts';
import { resourceProvider, type ResourceTopic } from '../resources/index.ts';

/** Fetches the resources that come with a Kestro book; the book is complete without them, too. */
export async function downloadBookResources(
  bookId: string,
  { signal, onResources }: Pick<PipelineObserver, 'signal' | 'onResources'>,
): Promise<void> {
  const role = readRole();
  const topics = await listTopics(bookId, signal);
  if (!topics.some((topic) => isForRole(topic, role))) return;
  // Comes after the check above, so the observer hears nothing when no topic is left for this
  // role.
  onResources?.();
  const list = await new Promise<ResourceTopic[] | undefined>((resolve) => {
    resourceProvider.getMultiLevelResources(bookId, (_error, listed) => resolve(listed), signal);
  });
  // What is meant for teachers alone does not come to a student's machine.
  const allowed = list?.filter((topic) => isForRole(topic, role));
  await new Promise<void>((resolve) => {
    resourceProvider.downloadMultiLevelResources(bookId, allowed, () => resolve());
  });
}

/**
 * A listing that fails counts as an empty one, which ends the work early.
 */
function listTopics(bookId: string, signal?: AbortSignal): Promise<ResourceTopic[]> {
  return new Promise((resolve) => {
    resourceProvider.getResourceFromTARVIK(bookId, (_error, topics) => resolve(topics ?? []), signal);
  });
}

function isForRole({ limitByRoles }: ResourceTopic, role: string | undefined): boolean {
  const isForTeachers = limitByRoles?.includes('teacher') || limitByRoles?.includes('Teacher');
  return !(role === 'student' && isForTeachers);
}

function readRole(): string | undefined {
  const user = DataFormatter.getObjectInStorage<{ role?: string }>('tarvikUsers');
  return localStorage.getItem('role') ?? user?.role;
}
