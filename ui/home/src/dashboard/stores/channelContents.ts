import { BaseService, eventBus, type ServiceEvent } from '@velmora/framework/bus';
import { env } from '@velmora/framework/environment';
import { getSignedIn } from '@velmora/framework/storage';
import { type ChannelChapters, getChannelChapters } from '@velmora/study/services';

/** Chapters, and whose they are. */
export interface FetchedChapters extends ChannelChapters {
  courseId: string;
}

declare global {
  interface BusTopics {
    CHANNEL_TOC_REQUESTED_TOPIC: [channel: { courseId: string }];
    CHANNEL_TOC_FETCHED_TOPIC: [chapters: FetchedChapters];
    CHANNEL_TOC_FAILED_TOPIC: [channel?: { courseId: string }];
  }
}

class MissingChapters extends Error {
  readonly courseId: string;

  constructor(courseId: string, cause: unknown) {
    super(`The channel ${courseId} has told no chapters.`, { cause });
    this.courseId = courseId;
  }
}

/** Finds the chapters of a study-video channel. */
export class ChannelContentsService extends BaseService<
  'CHANNEL_TOC_REQUESTED_TOPIC',
  'CHANNEL_TOC_FETCHED_TOPIC',
  FetchedChapters
> {
  constructor() {
    super('CHANNEL_TOC_REQUESTED_TOPIC', 'CHANNEL_TOC_FETCHED_TOPIC');
  }

  async handleEvent(_topic: string, { data }: ServiceEvent<{ courseId: string }>): Promise<FetchedChapters> {
    const { courseId } = data;
    try {
      const chapters = await getChannelChapters(env.ENVIRONMENT, getSignedIn().token ?? '', courseId);
      return { ...chapters, courseId };
    } catch (error) {
      throw new MissingChapters(courseId, error);
    }
  }

  handleResponse(chapters: FetchedChapters): void {
    eventBus.publish(this.resultTopic, chapters);
  }

  handleError(error: unknown): void {
    console.warn('The chapters of a channel are missing:', error);
    eventBus.publish('CHANNEL_TOC_FAILED_TOPIC', error instanceof MissingChapters ? error : undefined);
  }
}
