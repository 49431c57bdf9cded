import { type FocusEvent, type ReactNode, useEffect, useRef } from 'react';

interface SavingFormProps {
  isBusy: boolean;
  children: ReactNode;
}

/** Around a form, in which nothing can be written that its saving would miss. Where it stays, the keys come back to it. */
export function SavingForm({ isBusy, children }: SavingFormProps) {
  const last = useRef<HTMLElement>(null);
  useEffect(() => {
    if (!isBusy && document.activeElement === document.body) last.current?.focus({ preventScroll: true });
  }, [isBusy]);
  // A question that the form asks above the page has gone with its answer.
  const note = ({ target, currentTarget }: FocusEvent<HTMLElement>) => {
    if (currentTarget.contains(target)) last.current = target;
  };
  return (
    <div inert={isBusy} onFocus={note}>
      {children}
    </div>
  );
}
