import { getLogger } from './logger.ts';

type Handler = (...payload: never) => void;

interface Subscription {
  serial: number;
  topic: string;
  handler: Handler;
}

/** The page's notifications between its parts, by topic. */
export class EventManager {
  private subscriptions: readonly Subscription[] = [];
  private nextSerial = 0;

  /** Returns the operation that cancels this subscription, and no other of the same handler. */
  on<Payload extends unknown[]>(topic: string, handler: (...payload: Payload) => void): () => void {
    const serial = this.nextSerial++;
    this.subscriptions = [...this.subscriptions, { serial, topic, handler }];
    return () => {
      this.subscriptions = this.subscriptions.filter((one) => one.serial !== serial);
    };
  }

  /** Calls the topic's handlers at once, in the order of their subscription. */
  publish(topic: string, ...payload: unknown[]): void {
    for (const subscription of this.subscriptions) {
      if (subscription.topic !== topic) continue;
      try {
        subscription.handler(...(payload as never));
      } catch (error) {
        // One subscriber's failure must keep neither the others nor the publisher from going on.
        getLogger('EventManager').error(`A handler of "${topic}" failed:`, error);
      }
    }
  }
}

/** The page's one event bus. */
export const eventManager = new EventManager();
