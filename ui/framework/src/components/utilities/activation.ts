import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';

type ActivationEvent = KeyboardEvent | MouseEvent;

function isActivationKey(key: string): boolean {
  return key === ' ' || key === 'Enter';
}

/** A key handler for elements that act as buttons; without a callback there is none. */
export function handleKeypressForSPCandENT<KeyEvent extends { key: string }, Values extends unknown[]>(
  callback: ((event: KeyEvent, ...values: Values) => void) | undefined,
  ...values: Values
): ((event: KeyEvent) => void) | undefined {
  if (typeof callback !== 'function') return undefined;
  return (event) => {
    if (isActivationKey(event.key)) callback(event, ...values);
  };
}

/**
 * Makes an element of the page clickable, for the mouse on its first child and for the keyboard on itself,
 * and draws a component into it. Returns the operation that takes all of it back, for when the caller
 * unmounts: an element that carries two handlers would open and close at once.
 */
export function attachHandler(
  element: HTMLElement | null | undefined,
  callback: (event: ActivationEvent) => void,
  component?: ReactNode,
): () => void {
  if (!element) return () => {};
  const isPopoverLink = element.getAttribute('data-type') === 'popoverLink';
  const target = (!isPopoverLink && (element.firstElementChild as HTMLElement | null)) || element;
  const { cursor } = target.style;
  target.style.cursor = 'pointer';

  const listeners = new AbortController();
  const onKeyPress = handleKeypressForSPCandENT<KeyboardEvent, []>(callback)!;
  element.addEventListener('keypress', onKeyPress, listeners);
  target.addEventListener('click', callback, listeners);
  const removeComponent = component ? drawInto(element, component) : undefined;

  return () => {
    listeners.abort();
    target.style.cursor = cursor;
    removeComponent?.();
  };
}

function drawInto(element: HTMLElement, component: ReactNode): () => void {
  const container = document.createElement('div');
  element.append(container);
  const root = createRoot(container);
  root.render(component);
  return () => {
    container.remove();
    // The caller is usually unmounting itself, and React finishes one tree before it ends another.
    setTimeout(() => root.unmount());
  };
}
