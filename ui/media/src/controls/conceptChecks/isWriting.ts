const TEXT_FIELDS =
  'textarea, [contenteditable], input:not([type="range"], [type="checkbox"], [type="radio"])';

/** Whether somebody is writing in the window, or in a frame of it. */
export function isWriting({ activeElement }: Document = document): boolean {
  const frame = (activeElement as Partial<HTMLIFrameElement> | null)?.contentDocument;
  return frame ? isWriting(frame) : (activeElement?.matches(TEXT_FIELDS) ?? false);
}
