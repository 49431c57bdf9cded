import { getPropertyMembers } from 'mobx-state-tree';

import { BaseService, type ServiceEvent } from '../platform/bus/baseService.ts';
import { eventBus } from '../platform/bus/eventBus.ts';
import type { ClientManager } from '../platform/clients/clientManager.ts';
import { keepAsking } from '../platform/clients/keepAsking.ts';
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
  private stopAsking = () => {};

  constructor(clients: ClientManager, stores: StoreRegistry) {
    super(`ulmet${PROFILE_TOPIC_SUFFIX}`, USER_PROFILE_FETCHED_TOPIC);
    this.clients = clients;
    this.stores = stores;
  }

  async handleEvent(_topic: string, { data }: ServiceEvent<ProfileRequest>): Promise<ProfileAnswer> {
    const client = this.clients.get('user-profile');
    const getUserId = () => this.stores.getStore('user')?.id ?? '';
    const userId = 'payLoad' in data ? getUserId() : data.userId;
    const address = `/users/${encodeURIComponent(userId)}`;
    if ('payLoad' in data) return { userId, profile: (await client.post(address, data.payLoad)).data };
    // The latest request serves those before it.
    this.stopAsking();
    return new Promise((resolve) => {
      this.stopAsking = keepAsking(
        () => client.get<ProfileAnswer['profile']>(address),
        (answer) => resolve({ userId, profile: answer.data }),
        (error) => {
          this.handleError(error);
          if (getUserId() !== userId) this.stopAsking();
        },
      );
    });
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
