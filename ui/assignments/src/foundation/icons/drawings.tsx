import type { SVGProps } from 'react';
import { useId } from 'react';

type DrawingProps = SVGProps<SVGSVGElement>;

export function CheckboxCheckedIcon(props: DrawingProps) {
  return (
    <svg viewBox="0 0 24 24" width="1.5rem" height="1.5rem" fill="currentColor" {...props}>
      <rect x="3" y="3" width="18" height="18" rx="4" />
      <path d="m7.5 12.5 3 3 6-7" fill="none" stroke="#fff" strokeWidth="2" strokeLinecap="round" />
    </svg>
  );
}

export function CheckboxOutlineIcon(props: DrawingProps) {
  return (
    <svg viewBox="0 0 24 24" width="1.5rem" height="1.5rem" fill="none" stroke="currentColor" {...props}>
      <rect x="4" y="4" width="16" height="16" rx="3" strokeWidth="2" />
    </svg>
  );
}

export function DragHandleIcon(props: DrawingProps) {
  return (
    <svg viewBox="0 0 16 16" width="1rem" height="1rem" fill="currentColor" {...props}>
      {[5, 11].map((x) => [3, 8, 13].map((y) => <circle key={`${x} ${y}`} cx={x} cy={y} r="1.5" />))}
    </svg>
  );
}

export function ChevronIcon({ className = '', ...props }: DrawingProps) {
  return (
    <svg
      viewBox="0 0 12 20"
      width="0.75rem"
      height="1.25rem"
      fill="none"
      stroke="currentColor"
      className={`chevronIconNext ${className}`.trim()}
      {...props}
    >
      <path d="m2 2 8 8-8 8" strokeWidth="2" strokeLinecap="round" strokeLinejoin="round" />
    </svg>
  );
}

export function DotIcon(props: DrawingProps) {
  return (
    <svg viewBox="0 0 24 24" width="0.75rem" height="0.75rem" fill="currentColor" {...props}>
      <circle cx="12" cy="12" r="7" />
    </svg>
  );
}

export function AIChatBotIcon(props: DrawingProps) {
  const gradient = useId();
  return (
    <svg viewBox="0 0 24 24" width="1.5rem" height="1.5rem" aria-hidden="true" focusable="false" {...props}>
      <linearGradient id={gradient} x2="1" y2="1">
        <stop stopColor="#6f3ff5" />
        <stop offset="1" stopColor="#b5179e" />
      </linearGradient>
      <path
        d="M7 3h10a4 4 0 0 1 4 4v6a4 4 0 0 1-4 4h-5l-5 4v-4a4 4 0 0 1-4-4V7a4 4 0 0 1 4-4z"
        fill={`url(#${gradient})`}
      />
      <circle cx="9" cy="10" r="1.6" fill="#fff" />
      <circle cx="15" cy="10" r="1.6" fill="#fff" />
    </svg>
  );
}

const SEAT = 'M4 21v-2a5 5 0 0 1 5-5h3';

/** A student with a mark that says whether the book is open to them. */
export function RosterAccessActiveIcon(props: DrawingProps) {
  return (
    <RosterSign {...props}>
      <path d="m14.5 18.5 2.2 2.2 4.3-4.7" />
    </RosterSign>
  );
}

export function RosterAccessInactiveIcon(props: DrawingProps) {
  return (
    <RosterSign {...props}>
      <path d="m15.5 16 5 5m0-5-5 5" />
    </RosterSign>
  );
}

function RosterSign({ children, ...props }: DrawingProps) {
  return (
    <svg
      viewBox="0 0 24 24"
      width="1.5rem"
      height="1.5rem"
      fill="none"
      stroke="currentColor"
      strokeWidth="1.75"
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden="true"
      {...props}
    >
      <circle cx="10" cy="7" r="4" />
      <path d={SEAT} />
      {children}
    </svg>
  );
}
