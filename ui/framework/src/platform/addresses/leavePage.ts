/** Sends the whole page to another address. Alone in its module, which tests replace to stay where they are. */
export function leavePage(address: string): void {
  location.assign(address);
}
