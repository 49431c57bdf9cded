import { type ReactNode, useEffect, useRef } from 'react';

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
  return (
    <div inert={isBusy} onFocus={({ target }) => (last.current = target)}>
      {children}
    </div>
  );
}
