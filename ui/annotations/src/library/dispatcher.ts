/** Every message from a content frame or the annotation library to its host. */
export interface FrameMessage<Data = unknown> {
  /** 1 for a dispatcher's first message, and one more for each further. */
  id: number;
  sender: typeof SENDER;
  type: string;
  /** Milliseconds since 1970. */
  time: number;
  data?: Data;
}

/** What the host hands to a frame; its data may hold live objects. */
export type HostMessage<Data = unknown> = Pick<FrameMessage<Data>, 'type' | 'data'>;

interface NativeTransport {
  postMessage(text: string): void;
}

interface NativeWindow extends Window {
  webkit?: { messageHandlers?: { jsBridge?: NativeTransport } };
  VazovidovJsInterface?: NativeTransport;
}

const SENDER = 'HalvarMirratFrame';

type Payload<Data> = undefined extends Data ? [data?: Data] : [data: Data];

/**
 * The way between a frame's page and its host: the reader's window, or an app around a web view. Both ends of it know
 * the data of the messages that the page sends and receives, by their types.
 */
export class Dispatcher<
  Sent extends object = Record<string, unknown>,
  Received extends object = Record<string, unknown>,
> {
  lastId = 0;
  readonly platform: 'iOS' | 'Android' | 'Web';
  readonly isWebInterfaceAvailable: boolean;
  readonly jsBridge?: NativeTransport;
  private readonly view: Window;
  private readonly bus = new EventTarget();

  constructor(view: Window = window) {
    this.view = view;
    const { webkit, VazovidovJsInterface } = view as NativeWindow;
    if (webkit?.messageHandlers) {
      this.platform = 'iOS';
      this.jsBridge = webkit.messageHandlers.jsBridge;
    } else if (VazovidovJsInterface) {
      this.platform = 'Android';
      this.jsBridge = VazovidovJsInterface;
    } else {
      this.platform = 'Web';
    }
    this.isWebInterfaceAvailable = this.platform !== 'Web';
  }

  getPlatform(): Dispatcher['platform'] {
    return this.platform;
  }

  send<Type extends keyof Sent & string>(type: Type, ...[data]: Payload<Sent[Type]>): void {
    this.lastId += 1;
    const message: FrameMessage = { id: this.lastId, sender: SENDER, type, time: Date.now(), data };
    const text = JSON.stringify(message);
    if (!this.isWebInterfaceAvailable) {
      this.view.parent.postMessage(text, this.view.location.origin);
      return;
    }
    try {
      this.jsBridge!.postMessage(text);
    } catch (error) {
      console.error('error sending message to native.', error);
    }
  }

  /** Called by the host. */
  receive<Type extends keyof Received & string>(message: { type: Type; data?: Received[Type] }): void {
    this.bus.dispatchEvent(new CustomEvent(message.type, { detail: message }));
    const frame = this.view.vazovidov?.Halvar;
    if (message.type === 'context' && frame) frame.context = message.data;
  }

  /** Returns the operation that ends the subscription. A callback that fails leaves the others alone. */
  on<Type extends keyof Received & string>(
    type: Type,
    callback: (message: HostMessage<Received[Type]>) => void,
  ): () => void {
    const listener = (event: Event) => callback((event as CustomEvent<HostMessage<Received[Type]>>).detail);
    this.bus.addEventListener(type, listener);
    return () => this.bus.removeEventListener(type, listener);
  }
}
