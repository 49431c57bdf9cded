import { eventManager } from './eventManager.ts';

/** An event as services get it: what is asked stands under `data`. */
export interface ServiceEvent<Data = unknown> {
  data: Data;
}

/** A service that answers requests of one topic with results on another. */
export abstract class BaseService<Data = unknown, Response = unknown> {
  protected readonly requestTopic: string;
  protected readonly resultTopic: string;

  constructor(requestTopic: string, resultTopic: string) {
    this.requestTopic = requestTopic;
    this.resultTopic = resultTopic;
    eventManager.on(requestTopic, (data: Data) => void this.answer({ data }));
  }

  abstract handleEvent(topic: string, event: ServiceEvent<Data>): Promise<Response>;
  abstract handleResponse(response: Response): void;
  abstract handleError(error: unknown): void;

  private async answer(event: ServiceEvent<Data>): Promise<void> {
    try {
      this.handleResponse(await this.handleEvent(this.requestTopic, event));
    } catch (error) {
      this.handleError(error);
    }
  }
}
