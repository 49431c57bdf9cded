/** Whether what somebody sent is a list of texts, and of none but the known ones where these are given. */
export function isTextList(value: unknown, known?: readonly string[]): value is string[] {
  return (
    Array.isArray(value) && value.every((one) => (known ? known.includes(one) : typeof one === 'string'))
  );
}
