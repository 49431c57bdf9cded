/** White on a filled disc, as large as its button. */
export function QoltPlayGlyph({ isPlaying }: { isPlaying: boolean }) {
  return (
    <svg
      aria-hidden
      viewBox="0 0 56 56"
      width="100%"
      className={isPlaying ? 'qolt-pause-icon' : 'qolt-play-icon'}
    >
      <circle
        cx="28"
        cy="28"
        r="28"
        fill="#005a70"
        className={isPlaying ? 'pause-icon-rect' : 'play-icon-rect'}
      />
      <path d={isPlaying ? 'M19 17h6v22h-6zM31 17h6v22h-6z' : 'M22 16.5v23L40 28z'} fill="#ffffff" />
    </svg>
  );
}
