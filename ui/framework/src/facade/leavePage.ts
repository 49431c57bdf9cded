/** Sends the whole page to another address. */
export function leavePage(address: string): void {
  location.assign(address);
}
