import type { AxiosResponse } from 'axios';

import { BaseService, type ServiceEvent } from '../../platform/bus/baseService.ts';
import { eventBus } from '../../platform/bus/eventBus.ts';
import { defineService } from '../../platform/clients/defineService.ts';
import { CONSTANTS } from '../../platform/constants/constants.ts';
import { env } from '../../platform/environment/env.ts';
import { withoutSecrets } from '../../platform/logging/withoutSecrets.ts';

declare global {
  interface BusTopics {
    PDP_REDIRECT_REQUESTED: [course: { courseId?: string }];
    PDP_REDIRECT_FETCHED: [request: ProductPageRequest];
    PDP_REDIRECT_FAILED: [];
  }
}

/** What the shop needs to know to show the page of a course's textbook. */
export interface ProductPageRequest {
  isbn?: string;
  /** Two letters. */
  countryCode?: string;
  /** The course's price includes the book. */
  isIA?: boolean;
  courseId?: string;
  isDalvo?: boolean;
}

const courses = defineService({
  address: () => env.SARVEL_API_BASE_URL_V2,
  timeout: () => env.SARVEL_API_TIMEOUT,
  headers: ({ token = '' }) => ({ Authorization: `Bearer ${token}` }),
});

type Answer = AxiosResponse<ProductPageRequest | undefined>;

/** Asks the bookshelf service which product page belongs to a course. */
export class PdpRedirectService extends BaseService<
  'PDP_REDIRECT_REQUESTED',
  'PDP_REDIRECT_FETCHED',
  Answer
> {
  error = false;

  constructor() {
    super(CONSTANTS.PDP_REDIRECT_TOPIC, CONSTANTS.PDP_REDIRECT_FETCHED_TOPIC);
  }

  async handleEvent(_topic: string, event: ServiceEvent<{ courseId?: string }>): Promise<Answer> {
    const courseId = event?.data?.courseId;
    if (!courseId) throw new Error('Invalid event or courseId');
    return courses().get(`/pdpredirect/course/${encodeURIComponent(courseId)}`);
  }

  handleResponse({ data }: Answer): void {
    if (!data) return;
    this.error = false;
    eventBus.publish(this.resultTopic, data);
  }

  handleError(error: unknown): void {
    this.error = true;
    eventBus.publish(CONSTANTS.PDP_REDIRECT_FAILED_TOPIC);
    console.error('PDP Redirect Service Error:', withoutSecrets(error));
  }
}

let service: PdpRedirectService | undefined;

/** One for the page: each instance answers the request topic. */
export function getPdpRedirectService(): PdpRedirectService {
  return (service ??= new PdpRedirectService());
}
