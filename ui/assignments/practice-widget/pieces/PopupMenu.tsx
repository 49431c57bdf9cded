import { moveFocus } from '@velmora/framework/keys';
import { type KeyboardEvent, type ReactNode, useId, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';

import { WidgetStyles } from './WidgetContext.tsx';

interface MenuEntry {
  key: string;
  content: ReactNode;
  /** Set for entries of which one is chosen. */
  isChosen?: boolean;
  onSelect: () => void;
}

interface PopupMenuProps {
  label: string;
  describedBy?: string;
  className: string;
  /** What the button shows. */
  children: ReactNode;
  /** A line above the entries. */
  heading?: string;
  entries: readonly MenuEntry[];
  /** In which the list opens, unless it is that of the button. */
  frameDoc?: Document;
  onOpened?: () => void;
  /** It was closed without a choice. */
  onDismissed?: () => void;
}

const GAP = 4;

/** A button that opens a list of what can be done or chosen. */
export function PopupMenu(props: PopupMenuProps) {
  const { label, describedBy, className, children, entries, frameDoc, onOpened, onDismissed } = props;
  const [isOpen, setOpen] = useState(false);
  const button = useRef<HTMLButtonElement>(null);
  const listId = useId();

  const close = (entry?: MenuEntry) => {
    setOpen(false);
    if (entry) entry.onSelect();
    else onDismissed?.();
  };
  const list = isOpen && (
    <MenuList
      id={listId}
      label={label}
      heading={props.heading}
      entries={entries}
      button={button}
      onClose={close}
    />
  );
  return (
    <>
      <button
        ref={button}
        type="button"
        className={className}
        aria-label={label}
        aria-describedby={describedBy}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        aria-controls={isOpen ? listId : undefined}
        onClick={() => {
          if (isOpen) return close();
          setOpen(true);
          return onOpened?.();
        }}
      >
        {children}
      </button>
      {frameDoc && list
        ? createPortal(
            <>
              <WidgetStyles />
              {list}
            </>,
            frameDoc.body,
          )
        : list}
    </>
  );
}

interface MenuListProps extends Pick<PopupMenuProps, 'label' | 'heading' | 'entries'> {
  id: string;
  button: React.RefObject<HTMLButtonElement | null>;
  onClose: (entry?: MenuEntry) => void;
}

function MenuList({ id, label, heading, entries, button, onClose }: MenuListProps) {
  const list = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const menu = list.current!;
    const trigger = button.current!;
    menu.showPopover();
    place(menu, trigger.getBoundingClientRect());
    const chosen = menu.querySelector<HTMLElement>('[aria-checked="true"]');
    (chosen ?? menu.querySelector<HTMLElement>('[role^="menuitem"]'))?.focus();
    return () => {
      if (menu.contains(menu.ownerDocument.activeElement)) trigger.focus();
    };
  }, [button]);

  const steer = (event: KeyboardEvent) => {
    // The panel around the widget has the same keys.
    event.stopPropagation();
    if (event.key === 'Escape') event.preventDefault();
    if (event.key === 'Escape' || event.key === 'Tab') onClose();
    else moveFocus(event, { isRound: true });
  };
  return (
    <div
      ref={list}
      id={id}
      popover="manual"
      role="menu"
      tabIndex={-1}
      aria-label={label}
      className="mcq-widget mcq-menu"
      onKeyDown={steer}
      onBlur={({ relatedTarget, currentTarget }) => {
        // A press of the button closes it there.
        const isElsewhere = !currentTarget.contains(relatedTarget) && relatedTarget !== button.current;
        if (isElsewhere) onClose();
      }}
    >
      {heading && (
        <div className="mcq-menu-heading" aria-hidden="true">
          {heading}
        </div>
      )}
      {entries.map((entry) => (
        <button
          key={entry.key}
          type="button"
          role={entry.isChosen === undefined ? 'menuitem' : 'menuitemradio'}
          aria-checked={entry.isChosen}
          tabIndex={-1}
          className="mcq-menu-item"
          onClick={() => onClose(entry)}
        >
          {entry.content}
        </button>
      ))}
    </div>
  );
}

/** Below the button and as far as its end, or above it where there is no room. */
function place({ style, offsetWidth, offsetHeight, ownerDocument }: HTMLElement, button: DOMRect): void {
  const { clientWidth, clientHeight } = ownerDocument.documentElement;
  const isBelow = button.bottom + GAP + offsetHeight <= clientHeight;
  const isMirrored = getComputedStyle(ownerDocument.documentElement).direction === 'rtl';
  const left = isMirrored ? button.left : button.right - offsetWidth;
  style.top = `${isBelow ? button.bottom + GAP : Math.max(GAP, button.top - GAP - offsetHeight)}px`;
  style.left = `${Math.min(Math.max(GAP, left), clientWidth - offsetWidth - GAP)}px`;
}
