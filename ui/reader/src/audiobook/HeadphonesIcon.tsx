/** Stands for the book's narration. */
export function HeadphonesIcon() {
  return (
    <svg width="24" height="24" viewBox="0 0 24 24" fill="none" aria-hidden>
      <path d="M4.5 15v-3a7.5 7.5 0 0 1 15 0v3" stroke="currentColor" strokeWidth="2" strokeLinecap="round" />
      <path
        d="M3 14.5A1.5 1.5 0 0 1 4.5 13H7a1 1 0 0 1 1 1v5a1 1 0 0 1-1 1H5.5A2.5 2.5 0 0 1 3 17.5zM21 14.5a1.5 1.5 0 0 0-1.5-1.5H17a1 1 0 0 0-1 1v5a1 1 0 0 0 1 1h1.5a2.5 2.5 0 0 0 2.5-2.5z"
        fill="currentColor"
      />
    </svg>
  );
}
