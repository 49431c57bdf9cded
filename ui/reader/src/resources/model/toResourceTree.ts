import { indexingResource, type ListedResource, type ResourceTopic } from '@velmora/pipeline/resources';

import type { ResourceCard, UserRole } from './resourceCard.ts';

const EVERYONE: UserRole[] = ['student', 'teacher'];

/**
 * The service's list as the panel shows it. What is meant for teachers never reaches a student; the limit stands on
 * topics or on single entries. What follows the topic of the narration belongs to the pages.
 */
export function toResourceTree(topics: readonly ResourceTopic[], userRole: UserRole): ResourceCard[] {
  const end = topics.findIndex(({ mediaOverlays }) => mediaOverlays);
  const listed = structuredClone(end < 0 ? topics : topics.slice(0, end)) as ResourceTopic[];
  return listed.flatMap((topic, place) =>
    toCard(indexingResource(topic, String(place)), EVERYONE, [], userRole),
  );
}

function toCard(
  node: ResourceTopic | ListedResource,
  rolesAbove: readonly UserRole[],
  path: readonly string[],
  userRole: UserRole,
): ResourceCard[] {
  const { name = '', contentTypeValue = '', pageId = '' } = node as ListedResource;
  const own = ((node.limitByRoles as string[] | undefined) ?? []).map((role) => role.toLowerCase());
  const limitByRoles = rolesAbove.filter((role) => own.length === 0 || own.includes(role));
  if (!limitByRoles.includes(userRole) && !(userRole === 'teacher' && limitByRoles.length > 0)) return [];
  const card: ResourceCard = {
    ...node,
    id: String(node.id),
    name,
    contentTypeValue,
    pageId: String(pageId ?? ''),
    path: path.join(' › '),
    status: 'notDownloaded',
    limitByRoles,
    subtopic: undefined,
  };
  const below = node.subtopic as ListedResource[] | undefined;
  if (!below) return [card];
  const subtopic = below.flatMap((entry) => toCard(entry, limitByRoles, [...path, name], userRole));
  return subtopic.length > 0 ? [{ ...card, subtopic }] : [];
}
