import { type ReactNode, useId } from 'react';

interface IconProps {
  width?: number;
  height?: number;
  fill?: string;
  className?: string;
}

const ACCENT = 'var(--theme-accent, #512EAB)';

interface MoreVerticalIconProps {
  color?: string;
  size?: number;
  className?: string;
}

export function MoreVerticalIcon({ color = '#0D004D', size = 16, className }: MoreVerticalIconProps) {
  return (
    <svg viewBox="0 0 16 16" width={size} height={size} fill={color} className={className} aria-hidden="true">
      {[3, 8, 13].map((height) => (
        <circle key={height} cx="8" cy={height} r="1.5" />
      ))}
    </svg>
  );
}

/** A bubble with its tail at the lower left, and two eyes that are cut out of it. */
export function AiTutorIcon(props: IconProps) {
  return (
    <Drawing {...props}>
      <path
        fillRule="evenodd"
        d="M10 1.5a8.5 8.5 0 1 1-4.3 15.83L2 18.5l1.2-3.65A8.5 8.5 0 0 1 10 1.5Zm-3 6a1.1 1.1 0 0 0-1.1 1.1v1.8a1.1 1.1 0 0 0 2.2 0V8.6A1.1 1.1 0 0 0 7 7.5Zm6 0a1.1 1.1 0 0 0-1.1 1.1v1.8a1.1 1.1 0 0 0 2.2 0V8.6A1.1 1.1 0 0 0 13 7.5Z"
      />
    </Drawing>
  );
}

/** An open book with three lines of text on its right page. */
export function ReadingIcon(props: IconProps) {
  return (
    <Drawing {...props}>
      <path
        fillRule="evenodd"
        d="M1.5 3.5A1 1 0 0 1 2.5 2.5H7A4 4 0 0 1 10 3.86 4 4 0 0 1 13 2.5H17.5A1 1 0 0 1 18.5 3.5V15.5A1 1 0 0 1 17.5 16.5H13A2.4 2.4 0 0 0 10.7 18H9.3A2.4 2.4 0 0 0 7 16.5H2.5A1 1 0 0 1 1.5 15.5ZM3 4V15H7A3.8 3.8 0 0 1 9.25 15.7V6.2A2.2 2.2 0 0 0 7 4ZM13 4A2.2 2.2 0 0 0 10.75 6.2V15.7A3.8 3.8 0 0 1 13 15H17V4ZM12.2 6.2H15.8V7.3H12.2ZM12.2 8.7H15.8V9.8H12.2ZM12.2 11.2H15.8V12.3H12.2Z"
      />
    </Drawing>
  );
}

function Drawing({
  width = 20,
  height = 20,
  fill = ACCENT,
  className,
  children,
}: IconProps & { children: ReactNode }) {
  return (
    <svg
      viewBox="0 0 20 20"
      width={width}
      height={height}
      fill={fill}
      className={className}
      aria-hidden="true"
    >
      {children}
    </svg>
  );
}

/** Rows of the eyes, each a short bar: from the left edge, and how long. */
const EYE = [
  { y: 16.5, inset: 0.6 },
  { y: 18.5, inset: 0 },
  { y: 20.5, inset: 0 },
  { y: 22.5, inset: 0.6 },
];

/** Whoever answers in the chat. */
export function AiChatAvatarIcon({ width = 24, height = 24 }: Pick<IconProps, 'width' | 'height'>) {
  const id = useId();
  return (
    <svg viewBox="0 0 40 40" width={width} height={height} aria-hidden="true">
      <defs>
        <linearGradient id={`${id}ring`} x1="0" y1="0" x2="1" y2="1">
          <stop stopColor="#6b3df0" />
          <stop offset="1" stopColor="#d61fa3" />
        </linearGradient>
        <filter id={`${id}shadow`} x="-30%" y="-30%" width="160%" height="160%">
          <feDropShadow dx="0" dy="0.8" stdDeviation="0.9" floodColor="#1a0b4b" floodOpacity="0.45" />
        </filter>
      </defs>
      <path
        fill={`url(#${id}ring)`}
        filter={`url(#${id}shadow)`}
        d="M20 3a17 17 0 1 1-8.4 31.78L4 37l2.4-7A17 17 0 0 1 20 3Z"
      />
      <circle cx="20" cy="20" r="12.5" fill="#170b3b" filter={`url(#${id}shadow)`} />
      <g fill="#43e7f5" filter={`url(#${id}shadow)`}>
        {[13.5, 22.5].flatMap((x) =>
          EYE.map(({ y, inset }) => (
            <rect key={`${x} ${y}`} x={x + inset} y={y} width={4 - 2 * inset} height="1.3" rx="0.65" />
          )),
        )}
      </g>
    </svg>
  );
}
