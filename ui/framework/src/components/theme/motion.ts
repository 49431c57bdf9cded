/** Whether the user has asked the system for less movement. Styles know it by themselves, scripts have to ask. */
export function isCalm(): boolean {
  return matchMedia('(prefers-reduced-motion: reduce)').matches;
}

/** For scrolling that the eye should be able to follow. */
export function glide(): ScrollBehavior {
  return isCalm() ? 'instant' : 'smooth';
}
