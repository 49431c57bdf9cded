import { BaseService, type ServiceEvent } from '../facade/baseService.ts';
import type { ClientManager } from '../facade/clientManager.ts';
import { eventManager } from '../facade/eventManager.ts';
import { getLogger } from '../facade/logger.ts';
import type { StoreRegistry } from '../facade/storeRegistry.ts';
import type { TarvikUserStore } from '../models/tarvikUser.ts';
import type { UserStore } from '../models/user.ts';
import { PROFILE_TOPIC_SUFFIX, USER_PROFILE_FAILED, USER_PROFILE_FETCHED } from './topics.ts';

type ProfileRequest = { userId: string } | { type: 'POST'; isSilentUpdate: boolean; payLoad: object };

type Profile = Record<string, unknown>;

/** Fetches and saves the user's profile and fills the user stores with it. */
export class UserProfileService extends BaseService<ProfileRequest, Profile> {
  private readonly clients: ClientManager;
  private readonly stores: StoreRegistry;

  constructor(clients: ClientManager, stores: StoreRegistry) {
    super(`ulmet${PROFILE_TOPIC_SUFFIX}`, USER_PROFILE_FETCHED);
    this.clients = clients;
    this.stores = stores;
  }

  async handleEvent(_topic: string, { data }: ServiceEvent<ProfileRequest>): Promise<Profile> {
    const client = this.clients.get('user-profile');
    const isSave = 'payLoad' in data;
    const userId = isSave ? this.stores.getStore<UserStore>('user')?.id : data.userId;
    const address = `/users/${encodeURIComponent(userId ?? '')}`;
    const answer = await (isSave
      ? client.post<Profile>(address, data.payLoad)
      : client.get<Profile>(address));
    return answer.data;
  }

  handleResponse(profile: Profile): void {
    // Who is signed in, and with which token, is the authentication's to say.
    const { id: _id, token: _token, isAuthenticated: _flag, contextId: _contextId, ...fields } = profile;
    this.stores.getStore<UserStore>('user')?.set(fields);
    this.stores.getStore<TarvikUserStore>('tarvikUsers')?.set(fields);
    eventManager.publish(this.resultTopic, profile);
  }

  handleError(error: unknown): void {
    getLogger('UserProfileService').error('The user profile is not available:', error);
    eventManager.publish(USER_PROFILE_FAILED, error);
  }
}
