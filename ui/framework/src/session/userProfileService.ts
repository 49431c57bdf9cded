import { getPropertyMembers } from 'mobx-state-tree';

import { BaseService, type ServiceEvent } from '../platform/bus/baseService.ts';
import { eventBus } from '../platform/bus/eventBus.ts';
import type { ClientManager } from '../platform/clients/clientManager.ts';
import { getLogger } from '../platform/logging/logger.ts';
import type { StoreRegistry } from '../platform/stores/storeRegistry.ts';
import { PROFILE_TOPIC_SUFFIX, USER_PROFILE_FAILED, USER_PROFILE_FETCHED_TOPIC } from './topics.ts';
import type { UserStore } from './user/user.ts';

export type ProfileRequest = { userId: string } | { type: 'POST'; isSilentUpdate: boolean; payLoad: object };

interface ProfileAnswer {
  userId: string;
  profile: Record<string, unknown>;
}

/** Fetches and saves the user's profile and fills the user stores with it. */
export class UserProfileService extends BaseService<
  'ulmet_USER_PROFILE_REQUESTED',
  'USER_PROFILE_FETCHED_TOPIC',
  ProfileAnswer
> {
  private readonly clients: ClientManager;
  private readonly stores: StoreRegistry;

  constructor(clients: ClientManager, stores: StoreRegistry) {
    super(`ulmet${PROFILE_TOPIC_SUFFIX}`, USER_PROFILE_FETCHED_TOPIC);
    this.clients = clients;
    this.stores = stores;
  }

  async handleEvent(_topic: string, { data }: ServiceEvent<ProfileRequest>): Promise<ProfileAnswer> {
    const client = this.clients.get('user-profile');
    const isSave = 'payLoad' in data;
    const userId = isSave ? (this.stores.getStore('user')?.id ?? '') : data.userId;
    const address = `/users/${encodeURIComponent(userId)}`;
    const answer = await (isSave ? client.post(address, data.payLoad) : client.get(address));
    return { userId, profile: answer.data as ProfileAnswer['profile'] };
  }

  handleResponse({ userId, profile }: ProfileAnswer): void {
    const user = this.stores.getStore('user');
    // The user may have signed out since the request.
    if (user?.id !== userId) return;
    // Who is signed in, and with which token, is the authentication's to say.
    const { id: _id, token: _token, isAuthenticated: _flag, contextId: _contextId, ...fields } = profile;
    for (const store of [user, this.stores.getStore('tarvikUsers')]) store?.set(pickFitting(fields, store));
    eventBus.publish(this.resultTopic, profile);
  }

  handleError(error: unknown): void {
    getLogger('UserProfileService').error('The user profile is not available:', error);
    eventBus.publish(USER_PROFILE_FAILED, error);
  }
}

/** One odd value must not keep all others away: what the store can't hold is left out. */
function pickFitting(fields: Record<string, unknown>, store: UserStore): Record<string, unknown> {
  const { properties } = getPropertyMembers(store);
  const picked: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(fields)) {
    const type = properties[name];
    if (type?.is(value)) picked[name] = value;
    // What the user no longer has: the store may have a value of its own for nothing.
    else if (value === null && type?.is(undefined)) picked[name] = undefined;
  }
  return picked;
}
