import type { CSSProperties } from 'react';

interface StatusTagProps {
  label: string;
  backgroundColor?: string;
  color?: string;
  /** Wins over the pill's own. */
  style?: CSSProperties;
}

const PILL: CSSProperties = {
  display: 'inline-flex',
  alignItems: 'center',
  justifyContent: 'center',
  padding: '4px 8px',
  borderRadius: 4,
  fontFamily: "var(--font-family-primary, 'Plus Jakarta Sans', sans-serif)",
  fontSize: '0.75em',
  fontWeight: 500,
  lineHeight: 1,
};

/** A label on a ground of its own. */
export function StatusTag({ label, backgroundColor, color, style }: StatusTagProps) {
  return <span style={{ ...PILL, backgroundColor, color, ...style }}>{label}</span>;
}
