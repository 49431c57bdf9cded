import { eventBus } from './eventBus.ts';

/** An event as services get it: what is asked stands under `data`. */
export interface ServiceEvent<Data> {
  data: Data;
}

/** A service that answers requests of one topic with results on another. */
export abstract class BaseService<Request extends keyof BusTopics, Result extends keyof BusTopics, Response> {
  protected readonly requestTopic: Request;
  protected readonly resultTopic: Result;

  constructor(requestTopic: Request, resultTopic: Result) {
    this.requestTopic = requestTopic;
    this.resultTopic = resultTopic;
    eventBus.on(requestTopic, (...[data]) => void this.answer({ data }));
  }

  abstract handleEvent(topic: string, event: ServiceEvent<BusTopics[Request][0]>): Promise<Response>;
  abstract handleResponse(response: Response): void;
  abstract handleError(error: unknown): void;

  private async answer(event: ServiceEvent<BusTopics[Request][0]>): Promise<void> {
    try {
      this.handleResponse(await this.handleEvent(this.requestTopic, event));
    } catch (error) {
      this.handleError(error);
    }
  }
}
