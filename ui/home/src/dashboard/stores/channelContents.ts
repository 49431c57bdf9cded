import { BaseService, eventManager, type ServiceEvent } from '@velmora/framework/bus';
import { env } from '@velmora/framework/environment';
import { getSignedIn } from '@velmora/framework/storage';
import { type ChannelChapters, getChannelChapters } from '@velmora/study/services';

/** Chapters, and whose they are. */
export interface FetchedChapters extends ChannelChapters {
  courseId: string;
}

declare global {
  interface BusTopics {
    CHANNEL_TOC_REQUESTED: [channel: { courseId: string }];
    CHANNEL_TOC_FETCHED: [chapters: FetchedChapters];
    CHANNEL_TOC_FAILED: [];
  }
}

/** Finds the chapters of a study-video channel. */
export class ChannelContentsService extends BaseService<
  'CHANNEL_TOC_REQUESTED',
  'CHANNEL_TOC_FETCHED',
  FetchedChapters
> {
  constructor() {
    super('CHANNEL_TOC_REQUESTED', 'CHANNEL_TOC_FETCHED');
  }

  async handleEvent(_topic: string, { data }: ServiceEvent<{ courseId: string }>): Promise<FetchedChapters> {
    const chapters = await getChannelChapters(env.ENVIRONMENT, getSignedIn().token ?? '', data.courseId);
    return { ...chapters, courseId: data.courseId };
  }

  handleResponse(chapters: FetchedChapters): void {
    eventManager.publish(this.resultTopic, chapters);
  }

  handleError(error: unknown): void {
    console.warn('The chapters of a channel are missing:', error);
    eventManager.publish('CHANNEL_TOC_FAILED');
  }
}
