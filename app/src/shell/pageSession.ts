import type { DevtoolsPipe, Params } from './devtoolsPipe.ts';

/** The way to one page, or to a frame that the browser keeps apart from its page. */
export class PageSession {
  private readonly pipe: DevtoolsPipe;
  private readonly id: string;

  constructor(pipe: DevtoolsPipe, id: string) {
    this.pipe = pipe;
    this.id = id;
  }

  send<Result = Params>(method: string, params: Params = {}): Promise<Result> {
    return this.pipe.send<Result>(method, params, this.id);
  }

  /** For commands whose answer nobody waits for: the page may be gone before it comes. */
  tell(method: string, params: Params = {}): void {
    this.send(method, params).catch(() => undefined);
  }

  on<Event = Params>(method: string, handler: (event: Event) => void): void {
    this.pipe.on(this.id, ({ method: told, params }) => {
      if (told === method) handler(params as Event);
    });
  }
}
