/** For work whose end nobody waits for. */
export function follow(work: Promise<unknown> | undefined): void {
  work?.catch((error: unknown) => console.error('Work on an annotation failed:', error));
}
