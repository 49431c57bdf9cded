/**
 * Keeps the handlers of each event name and calls them synchronously, in the order in which they
 * were added.
 */
type Handler<Data> = (data: Data) => void;

/** Named events with a record each. */
export class NamedEvents<Events extends object> {
  private readonly handlers = new Map<keyof Events, Set<Handler<never>>>();

  on<Name extends keyof Events>(name: Name, handler: Handler<Events[Name]>): void {
    // A set holds the same function once, so adding it twice still needs one `off`.
    const handlers = this.handlers.get(name) ?? new Set();
    this.handlers.set(name, handlers.add(handler));
  }

  off<Name extends keyof Events>(name: Name, handler: Handler<Events[Name]>): void {
    this.handlers.get(name)?.delete(handler);
  }

  fire<Name extends keyof Events>(name: Name, data: Events[Name]): void {
    for (const handler of this.handlers.get(name) ?? []) (handler as Handler<Events[Name]>)(data);
  }
}
