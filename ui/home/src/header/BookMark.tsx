/** The application's sign; its size is in rem. */
export function BookMark({ size = 2 }: { size?: number }) {
  const side = `${size}rem`;
  return (
    <svg width={side} height={side} viewBox="0 0 64 64" aria-hidden style={{ flex: 'none' }}>
      <rect width="64" height="64" rx="14" fill="#005a70" />
      <path d="M32 19c-6-4-13-5-20-3v29c7-2 14-1 20 3 6-4 13-5 20-3V16c-7-2-14-1-20 3z" fill="#fff" />
      <path d="M38 18v16l4-4 4 4V15.3c-3 0-5.5 1-8 2.7z" fill="#eea42e" />
      <path d="M32 19v29" stroke="#007899" strokeWidth="2.5" strokeLinecap="round" />
    </svg>
  );
}
