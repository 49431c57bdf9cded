import { Check, X } from 'lucide-react';

const SIZE = { size: 12, strokeWidth: 3, 'aria-hidden': true } as const;

export function CorrectMark({ className = '' }: { className?: string }) {
  return (
    <span className={`mcq-mark mcq-mark--correct ${className}`}>
      <Check {...SIZE} />
    </span>
  );
}

export function IncorrectMark({ className = '' }: { className?: string }) {
  return (
    <span className={`mcq-mark mcq-mark--incorrect ${className}`}>
      <X {...SIZE} />
    </span>
  );
}
