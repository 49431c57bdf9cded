export function SwitchCheckIcon() {
  return (
    <svg viewBox="0 0 15 15" width="10" height="10" fill="var(--settingsSubTextColor, #000)" aria-hidden>
      <path d="M5.4 12.5.8 7.9l1.7-1.7 2.9 2.9 7.1-7.1 1.7 1.7z" />
    </svg>
  );
}
