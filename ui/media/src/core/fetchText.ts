/** The text at an address, asked for without credentials; any answer but 200 is a failure. */
export async function fetchText(address: string): Promise<string> {
  const response = await fetch(address, { credentials: 'omit' });
  if (response.status !== 200) throw new Error(`${address} answered with ${response.status}`);
  return response.text();
}
