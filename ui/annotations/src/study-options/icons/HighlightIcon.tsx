interface HighlightIconProps {
  color: string;
  /** Colour of the line that the marker draws. */
  lineColor: string;
}

/** A marker over the line that it has drawn. */
export function HighlightIcon({ color, lineColor }: HighlightIconProps) {
  return (
    <svg viewBox="0 0 18 18" width="18" height="18" fill="none" aria-hidden>
      <path
        d="M6.4 10.9 5 9.5l.9-2.4 6-5.6 2.9 2.9-5.6 6-2.4.9zm-1.1-1.1L3.2 12h2.6l.6-.6"
        stroke={color}
        strokeWidth="1.4"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <path d="M2 15.6h14" stroke={lineColor} strokeWidth="2.4" strokeLinecap="round" />
    </svg>
  );
}
