const TEXT_FIELDS =
  'textarea, [contenteditable], input:not([type="range"], [type="checkbox"], [type="radio"])';

/** Whether the keys are in a text of the window, be it in a frame. */
export function isWriting({ activeElement }: Document = document): boolean {
  const frame = (activeElement as Partial<HTMLIFrameElement> | null)?.contentDocument;
  return frame ? isWriting(frame) : (activeElement?.matches(TEXT_FIELDS) ?? false);
}
