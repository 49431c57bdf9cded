import { getObjectInStorage } from '@velmora/framework/storage';

import { rememberAddresses } from './resourceAddresses.ts';
import { deeplinkHeader, PRODUCT_LIST, requestTopics } from './resourceList.ts';
import { ResourceModel } from './ResourceModel.ts';
import { downloadListedResources, type QueueOptions } from './resourceQueue.ts';
import type { ResourceTopic } from './resourceTypes.ts';

/** Fetches the resources that come with a Kestro book; fails when some may still come another time. */
export async function fetchBookResources(bookId: string, options: QueueOptions = {}): Promise<void> {
  const { signal } = options;
  // What is meant for teachers alone does not come to a student's machine.
  const choose = readRole() === 'student' ? chooseForStudents : (all: ResourceTopic[]) => all;
  const topics = await requestTopics(bookId, await deeplinkHeader(), signal);
  if (choose(topics).length === 0) return;
  const list = await listProduct(bookId, signal);
  const missing = await downloadListedResources(bookId, choose(list), options);
  if (missing > 0) throw new Error(`Of a book’s resources ${missing} did not come.`);
}

/** Asks for a product's list, and keeps it for the time without a network. */
export async function listProduct(productId: string, signal?: AbortSignal): Promise<ResourceTopic[]> {
  const topics = await requestTopics(productId, {}, signal);
  await rememberAddresses(productId, topics);
  // Whoever notes a book as complete after this relies on it.
  await ResourceModel.findOneAndUpdate(PRODUCT_LIST + productId, structuredClone(topics), true).catch(
    (error: unknown) => console.error('The list of a book’s resources was not kept:', error),
  );
  return topics;
}

/** The limit stands on topics or on single entries. */
function chooseForStudents(topics: readonly ResourceTopic[]): ResourceTopic[] {
  return topics
    .filter(({ limitByRoles }) => {
      const roles = limitByRoles?.map((role) => role.toLowerCase()) ?? [];
      return roles.includes('student') || !roles.includes('teacher');
    })
    .map((topic) => (topic.subtopic ? { ...topic, subtopic: chooseForStudents(topic.subtopic) } : topic));
}

function readRole(): string | undefined {
  const user = getObjectInStorage<{ role?: string }>('tarvikUsers');
  return localStorage.getItem('role') ?? user?.role;
}
