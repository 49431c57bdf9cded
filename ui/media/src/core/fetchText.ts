/**
 * The text at an address; any answer but 200 is a failure. Only the page's own origin is told who asks: without
 * that it hands out no file of a book.
 */
export async function fetchText(address: string): Promise<string> {
  const response = await fetch(address, { credentials: 'same-origin' });
  if (response.status !== 200) throw new Error(`${address} answered with ${response.status}`);
  return response.text();
}
