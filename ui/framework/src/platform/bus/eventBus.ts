import { getLogger } from '../logging/logger.ts';

declare global {
  /** Every package adds its topics here, each with the payload that goes with it. */
  interface BusTopics {}
}

type Handler = (...payload: never) => void;
type Payload<Topics, Topic extends keyof Topics> = Topics[Topic] extends unknown[] ? Topics[Topic] : never;

interface Subscription {
  serial: number;
  topic: string;
  handler: Handler;
}

/** The page's notifications between its parts, by topic. */
export class EventBus<Topics extends object = BusTopics> {
  private subscriptions: readonly Subscription[] = [];
  private nextSerial = 0;

  /** Returns the operation that cancels this subscription, and no other of the same handler. */
  on<Topic extends keyof Topics & string>(
    topic: Topic,
    handler: (...payload: Payload<Topics, Topic>) => void,
  ): () => void {
    const serial = this.nextSerial++;
    this.subscriptions = [...this.subscriptions, { serial, topic, handler }];
    return () => {
      this.subscriptions = this.subscriptions.filter((one) => one.serial !== serial);
    };
  }

  /** Calls the topic's handlers at once, in the order of their subscription. */
  publish<Topic extends keyof Topics & string>(topic: Topic, ...payload: Payload<Topics, Topic>): void {
    for (const subscription of this.subscriptions) {
      if (subscription.topic !== topic) continue;
      try {
        subscription.handler(...(payload as never));
      } catch (error) {
        // One subscriber's failure must keep neither the others nor the publisher from going on.
        getLogger('EventBus').error(`A handler of "${topic}" failed:`, error);
      }
    }
  }
}

/** The page's one event bus. */
export const eventBus = new EventBus();
