/** Two arrows back, to a bar in one of the skins, in the hand of the other glyphs. */
export function FirstFrameGlyph({ hasBar }: { hasBar: boolean }) {
  return (
    <svg aria-hidden width={20} height={18} viewBox="0 0 26 24" fill="currentColor" stroke="currentColor">
      <g strokeWidth={2} strokeLinecap="round" strokeLinejoin="round">
        {hasBar && <path d="M3 5v14" />}
        <path d="M14 5v14L6 12z" />
        <path d="M24 5v14l-8-7z" />
      </g>
    </svg>
  );
}
