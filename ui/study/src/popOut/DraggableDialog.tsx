import { Floating } from '@velmora/framework/floating';
import { followPointer } from '@velmora/framework/gestures';
import { X } from 'lucide-react';
import { type PointerEvent, type ReactNode, useId, useLayoutEffect, useRef } from 'react';

import { TertiaryButton } from '../plan/controls.tsx';
import { useText } from '../plan/texts/index.ts';
import { findFirstPlace, moveWithin, resizeWithin } from './windowPlace.ts';

import css from './DraggableDialog.module.css';

export interface DraggableDialogProps {
  show: boolean;
  title: ReactNode;
  onClose: () => void;
  /** The window stands over this element and stays there; the whole page otherwise. */
  container?: HTMLElement | null;
  /** Width of the dialog in per cent of the container's. */
  defaultWidthPercent?: number;
  /** In pixels. */
  defaultMaxWidth?: number;
  zIndex?: number;
  children?: ReactNode;
}

/** A small window over a page that stays in use: moved by its title, and resized at its corner. */
export function DraggableDialog({ show, onClose, ...props }: DraggableDialogProps) {
  if (!show) return null;
  return (
    // It has a place of its own, but takes its turn with what else floats.
    <Floating onClose={onClose} width="0" least={0}>
      <Window {...props} onClose={onClose} />
    </Floating>
  );
}

function Window(props: Omit<DraggableDialogProps, 'show'>) {
  const {
    title,
    onClose,
    container,
    defaultWidthPercent = 80,
    defaultMaxWidth,
    zIndex = 1300,
    children,
  } = props;
  const say = useText();
  const titleId = useId();
  const box = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const area = container ?? document.body;
    const { width, ...place } = findFirstPlace(area, defaultWidthPercent, defaultMaxWidth);
    box.current!.style.width = `${width}px`;
    moveWithin(area, box.current!, place);
    const stay = () => moveWithin(area, box.current!);
    window.addEventListener('resize', stay);
    // Panels beside it come and go.
    const watcher = new ResizeObserver(stay);
    watcher.observe(area);
    return () => {
      window.removeEventListener('resize', stay);
      watcher.disconnect();
    };
  }, [container, defaultWidthPercent, defaultMaxWidth]);

  const startMove = (event: PointerEvent<HTMLElement>) => {
    if ((event.target as Element).closest('button')) return;
    const { left, top } = box.current!.getBoundingClientRect();
    followPointer(event, (across, down) =>
      moveWithin(container ?? document.body, box.current!, { left: left + across, top: top + down }),
    );
  };
  const startResize = (event: PointerEvent<SVGElement>) => {
    const { width, height } = box.current!.getBoundingClientRect();
    followPointer(event, (across, down) =>
      resizeWithin(container ?? document.body, box.current!, width + across, height + down),
    );
  };
  return (
    <div
      ref={box}
      // It stands beside the page and keeps nobody inside.
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
      role="dialog"
      aria-modal={false}
      aria-labelledby={titleId}
      className={css.window}
      style={{ zIndex }}
    >
      <div id="draggable-dialog-title" className={css.title} onPointerDown={startMove}>
        <h2 id={titleId}>{title}</h2>
        <TertiaryButton aria-label={say('Close')} onClick={onClose}>
          <X aria-hidden />
        </TertiaryButton>
      </div>
      <div className={css.content}>{children}</div>
      <svg viewBox="0 0 20 20" aria-hidden className={css.corner} onPointerDown={startResize}>
        <path d="M17 6 6 17M17 12l-5 5" />
      </svg>
    </div>
  );
}
