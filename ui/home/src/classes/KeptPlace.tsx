import { Component, createRef, type ReactNode } from 'react';

interface KeptPlaceProps {
  isShown: boolean;
  children: ReactNode;
}

interface Place {
  top: number;
  focused: Element | null;
}

/**
 * Hides its content, which isn't taken down: what has been begun there will be there again. The page is shorter
 * meanwhile; afterwards people are led back to where they were. A class, as hooks are told only once it has shrunk.
 */
export class KeptPlace extends Component<KeptPlaceProps> {
  private readonly content = createRef<HTMLDivElement>();
  private place: Place = { top: 0, focused: null };

  override getSnapshotBeforeUpdate({ isShown }: KeptPlaceProps): Place {
    if (!isShown || this.props.isShown) return this.place;
    return { top: this.main?.scrollTop ?? 0, focused: document.activeElement };
  }

  override componentDidUpdate({ isShown }: KeptPlaceProps, _state: unknown, place: Place): void {
    this.place = place;
    if (isShown || !this.props.isShown) return;
    const { main } = this;
    main?.scrollTo({ top: place.top });
    if (document.activeElement !== document.body) return;
    // A question that had the keys may have been answered meanwhile.
    const next = place.focused?.isConnected && place.focused !== document.body ? place.focused : main;
    if (next instanceof HTMLElement) next.focus({ preventScroll: true });
  }

  override render(): ReactNode {
    return (
      <div ref={this.content} hidden={!this.props.isShown}>
        {this.props.children}
      </div>
    );
  }

  private get main() {
    return this.content.current?.closest('main');
  }
}
