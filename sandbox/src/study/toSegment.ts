/** A title as it stands in an address: "Two kinds of waves" is "two-kinds-of-waves". */
export function toSegment(title: string): string {
  return title
    .toLowerCase()
    .replaceAll(/[^a-z\d]+/g, '-')
    .replaceAll(/^-|-$/g, '');
}
