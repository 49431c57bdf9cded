import { expect, onTestFinished, test, vi } from 'vitest';

import { eventBus } from '../platform/bus/eventBus.ts';
import type { ClientManager } from '../platform/clients/clientManager.ts';
import { StoreRegistry } from '../platform/stores/storeRegistry.ts';
import { SIGNED_OUT_USER, User } from './user/user.ts';
import { UserProfileService } from './userProfileService.ts';

test('fills the stores with what fits of the profile of the signed-in user alone', async () => {
  const registry = new StoreRegistry();
  registry.register({
    name: 'user',
    spec: User,
    initialState: { ...SIGNED_OUT_USER, id: 'user1', company: 'Northfield' },
  });
  const user = registry.getStore('user')!;
  const get = vi.fn(async () => ({ data: { id: 'other', company: null, email: 5, firstName: 'Mira' } }));
  const service = new UserProfileService({ get: () => ({ get }) } as unknown as ClientManager, registry);
  const handled = vi.spyOn(service, 'handleResponse');

  eventBus.publish('ulmet_USER_PROFILE_REQUESTED', { userId: 'user1' });
  await vi.waitFor(() => expect(user.firstName).toBe('Mira'));
  expect(user).toMatchObject({ id: 'user1', company: '', email: '' });

  eventBus.publish('ulmet_USER_PROFILE_REQUESTED', { userId: 'user1' });
  user.set(SIGNED_OUT_USER);
  await vi.waitFor(() => expect(handled).toHaveBeenCalledTimes(2));
  expect(user.firstName).toBe('');
});

test('asks again for a profile that its service could not tell', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const registry = new StoreRegistry();
  registry.register({ name: 'user', spec: User, initialState: { ...SIGNED_OUT_USER, id: 'user1' } });
  const get = vi.fn(async () => ({ data: { firstName: 'Mira' } })).mockRejectedValueOnce(new Error('busy'));
  new UserProfileService({ get: () => ({ get }) } as unknown as ClientManager, registry);
  eventBus.publish('ulmet_USER_PROFILE_REQUESTED', { userId: 'user1' });
  await vi.advanceTimersByTimeAsync(10_000);
  expect(registry.getStore('user')!.firstName).toBe('Mira');

  get.mockClear().mockRejectedValue(new Error('busy'));
  eventBus.publish('ulmet_USER_PROFILE_REQUESTED', { userId: 'user1' });
  registry.getStore('user')!.set(SIGNED_OUT_USER);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(get).toHaveBeenCalledOnce();
});
