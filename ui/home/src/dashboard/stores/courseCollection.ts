import type { CourseGroup } from '@velmora/framework/bookshelf';
import { env } from '@velmora/framework/environment';
import { getSignedIn } from '@velmora/framework/storage';
import { getStore } from '@velmora/framework/stores';
import { type ChannelRecord, getOwnChannels, removeOwnChannel } from '@velmora/study/services';
import { type Instance, types } from 'mobx-state-tree';

import { keepOwnChannels, recallOwnChannels } from '../ownChannels.ts';
import { askPatiently } from './patience.ts';

declare global {
  interface PageStores {
    coursecollection: CourseCollectionStore;
  }
}

/** A tab of the dashboard: a course with its books, or a study-video course. */
export interface CourseTab extends CourseGroup {
  active?: boolean;
  isOrvixcourse?: boolean;
}

/** The tab that is open, and the study-video courses that the user has taken without a book. */
export const CourseCollection = types
  .model('CourseCollection', {
    activeCourse: types.frozen<CourseTab | null>(null),
    channels: types.frozen<readonly ChannelRecord[]>([]),
  })
  .actions((self) => ({
    setActiveCourse(course: CourseTab | null): void {
      self.activeCourse = course;
    },
    setChannels(userId: string, channels: readonly ChannelRecord[]): void {
      self.channels = channels;
      // The next start knows at once how many tabs there will be.
      keepOwnChannels(userId, channels);
    },
  }))
  .actions((self) => ({
    open(userId: string): void {
      self.activeCourse = null;
      self.channels = recallOwnChannels(userId);
    },
    async fetchChannels(userId: string): Promise<void> {
      // Asked for by a page that is still to hear of another user.
      if (userId !== getStore('user')?.id) return;
      await askPatiently(
        () => getOwnChannels(env.ENVIRONMENT, getSignedIn().token ?? ''),
        (channels) => channels && self.setChannels(userId, channels),
      );
    },
    /** Fails when the course is still there. */
    async removeChannel(userId: string, channelId: string): Promise<void> {
      await removeOwnChannel(env.ENVIRONMENT, getSignedIn().token ?? '', channelId);
      self.setChannels(
        userId,
        self.channels.filter((channel) => channel.channelId !== channelId),
      );
    },
  }));

export type CourseCollectionStore = Instance<typeof CourseCollection>;
