import { type CSSProperties, useId } from 'react';

interface IconProps {
  width?: number;
  height?: number;
  style?: CSSProperties;
  className?: string;
}

const LINE = {
  fill: 'none',
  stroke: 'currentColor',
  strokeWidth: 1.5,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;

const EYE = 'M1.5 8S4 3.5 8 3.5 14.5 8 14.5 8 12 12.5 8 12.5 1.5 8 1.5 8z';

/** A saved study video. */
export function BookmarkRibbonIcon({ width = 14, height = 20, style }: IconProps) {
  const gradient = useId();
  return (
    <svg
      width={width}
      height={height}
      style={style}
      viewBox="0 0 14 20"
      preserveAspectRatio="none"
      aria-hidden
    >
      <defs>
        <linearGradient id={gradient} x1="0" y1="0" x2="0" y2="1">
          <stop stopColor="#EE512E" />
          <stop offset=".5" stopColor="#DF006B" />
          <stop offset="1" stopColor="#BD0071" />
        </linearGradient>
      </defs>
      <path d="M0 0h14v20l-7-5-7 5z" fill={`url(#${CSS.escape(gradient)})`} />
    </svg>
  );
}

export function ChevronLeftIcon({ className }: IconProps) {
  return (
    <svg width="12" height="18" viewBox="0 0 12 18" className={className} aria-hidden focusable="false">
      <path d="M10 1.5 2.5 9l7.5 7.5" {...LINE} strokeWidth={2.25} />
    </svg>
  );
}

export function ChevronRightIcon() {
  return (
    <svg width="12" height="18" viewBox="0 0 12 18" aria-hidden>
      <path d="M2 1.5 9.5 9 2 16.5" {...LINE} strokeWidth={2.25} />
    </svg>
  );
}

export function PlayIcon({ style }: IconProps) {
  return (
    <svg width="66" height="72" viewBox="0 0 66 72" style={style} aria-hidden>
      <path
        d="M14 12.7c0-4.6 5-7.5 9-5.2l31.5 18.3c4 2.3 4 8.1 0 10.4L23 54.5c-4 2.3-9-.6-9-5.2z"
        fill="currentColor"
        style={{ filter: 'drop-shadow(0 3px 5px rgb(0 0 0 / 35%))' }}
      />
    </svg>
  );
}

/** A film that plays in a window of its own. */
export function PopOutIcon({ width = 24, height = 20, style, className }: IconProps) {
  return (
    <svg width={width} height={height} viewBox="0 0 24 20" style={style} className={className} aria-hidden>
      <g {...LINE} stroke="#60646D">
        <path d="M12 2H3.5A1.5 1.5 0 0 0 2 3.5v13A1.5 1.5 0 0 0 3.5 18h17a1.5 1.5 0 0 0 1.5-1.5V11" />
        <path d="m6 14 6-5.5M7.5 8.2H12v4.3" />
      </g>
      <rect x="15" y="2" width="7" height="5.5" rx="1" fill="#60646D" />
    </svg>
  );
}

export function EyeIcon({ width = 12, height = 12, style }: IconProps) {
  return (
    <svg width={width} height={height} viewBox="0 0 16 16" style={style} aria-hidden>
      <path d={EYE} {...LINE} />
      <circle cx="8" cy="8" r="2" {...LINE} />
    </svg>
  );
}

export function VoteArrowIcon({ width = 14, height = 14, style }: IconProps) {
  return (
    <svg width={width} height={height} viewBox="0 0 14 14" style={{ color: '#F5F0E6', ...style }} aria-hidden>
      <path d="M7 1 1.5 7h3.2v6h4.6V7h3.2z" fill="currentColor" />
    </svg>
  );
}

export function VoteArrowActiveIcon({ style, ...size }: IconProps) {
  return <VoteArrowIcon {...size} style={{ color: '#01CBB7', ...style }} />;
}

export function ViewsStatIcon() {
  return <EyeIcon width={16} height={16} />;
}

export function CommentsStatIcon() {
  return (
    <svg width="16" height="16" viewBox="0 0 16 16" aria-hidden>
      <path
        d="M3.5 2.5h9A1.5 1.5 0 0 1 14 4v6a1.5 1.5 0 0 1-1.5 1.5H7.5L4.5 14v-2.5h-1A1.5 1.5 0 0 1 2 10V4a1.5 1.5 0 0 1 1.5-1.5z"
        {...LINE}
      />
    </svg>
  );
}

export function RankStatIcon() {
  return (
    <svg width="16" height="16" viewBox="0 0 16 16" aria-hidden>
      <path d="M8 2.5 3.5 7.5H6.5v6h3v-6h3z" {...LINE} />
    </svg>
  );
}

/** A sheet with ticks. */
export function PracticeIcon() {
  return (
    <svg width="24" height="24" viewBox="0 0 24 24" aria-hidden>
      <path d="M5 3.5h14v17H5zM8.5 9l1.5 1.5 2.5-3M8.5 15l1.5 1.5 2.5-3M15 9.5h1.5M15 15.5h1.5" {...LINE} />
    </svg>
  );
}

/** An open book. */
export function TopicIcon() {
  return (
    <svg width="24" height="24" viewBox="0 0 24 24" aria-hidden>
      <path
        d="M12 6c-2-1.7-5-2-8-1.5v13c3-.5 6-.2 8 1.5 2-1.7 5-2 8-1.5v-13C17 4 14 4.3 12 6zM12 6v13"
        {...LINE}
      />
    </svg>
  );
}

function FeedbackThumb({ isDown }: { isDown: boolean }) {
  return (
    <svg
      width="24"
      height="24"
      viewBox="0 0 24 24"
      aria-hidden
      style={{ color: 'var(--feedbackIconColor, currentColor)', rotate: isDown ? '180deg' : undefined }}
    >
      <path
        d="M4 11h3.5v9H4zM7.5 11 11 4c1.5 0 2.5 1 2.5 2.5V10h5a1.5 1.5 0 0 1 1.5 1.8l-1.4 6.7A2 2 0 0 1 16.7 20H7.5"
        {...LINE}
      />
    </svg>
  );
}

export const FeedbackThumbUpIcon = () => <FeedbackThumb isDown={false} />;
export const FeedbackThumbDownIcon = () => <FeedbackThumb isDown />;

const ROWS = [0, 1, 2, 3];

/** An answer sheet: the first answer is right. */
export function PracticeSetIllustration() {
  return (
    <svg viewBox="0 0 396 200" preserveAspectRatio="xMidYMid slice" width="100%" height="100%" aria-hidden>
      <rect width="396" height="200" fill="#0e3c45" />
      <ellipse cx="70" cy="30" rx="130" ry="80" fill="#fff" opacity=".05" />
      <ellipse cx="340" cy="180" rx="150" ry="90" fill="#fff" opacity=".05" />
      <rect x="118" y="24" width="160" height="190" rx="10" fill="#33515b" />
      <rect x="134" y="40" width="96" height="10" rx="5" fill="#8fb0b8" />
      {ROWS.map((row) => (
        <g key={row} transform={`translate(134 ${66 + row * 32})`}>
          <rect width="128" height="22" rx="6" fill="#25424b" />
          <rect x="34" y="8" width={72 - row * 9} height="6" rx="3" fill="#8fb0b8" />
          <path
            d={row === 0 ? 'M9 11l4 4 8-9' : 'M10 6l10 10M20 6 10 16'}
            fill="none"
            stroke={row === 0 ? '#01CBB7' : '#FF6767'}
            strokeWidth="3"
            strokeLinecap="round"
          />
        </g>
      ))}
    </svg>
  );
}
