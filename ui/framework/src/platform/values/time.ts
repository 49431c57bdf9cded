const DAY = 86_400_000;

/** "2026-05-04T13:07:00.000": the local time as the entitlements' dates are written, without a zone. */
export function getLocalIsoTime(): string {
  const now = new Date();
  return new Date(now.getTime() - now.getTimezoneOffset() * 60_000).toISOString().slice(0, -1);
}

/** Days from the first date to the second; a part of a day counts as a fraction. */
export function getNoOfDays(from: string | number | Date, to: string | number | Date): number {
  return (new Date(to).getTime() - new Date(from).getTime()) / DAY;
}
