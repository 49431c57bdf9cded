import { CustomToast } from '@velmora/assignments/foundation';
import { type ReactNode, useState } from 'react';

interface Notice {
  text: string;
  isProblem?: boolean;
}

/** Tells in a corner of the window what has become of something. */
export function useNotice(): [(notice: Notice) => void, ReactNode] {
  const [notice, setNotice] = useState<Notice>({ text: '' });
  const [isOpen, setIsOpen] = useState(false);
  const tell = (next: Notice) => {
    setNotice(next);
    setIsOpen(true);
  };
  // The text stays while the notice leaves.
  return [
    tell,
    <CustomToast
      key="notice"
      open={isOpen}
      variant={notice.isProblem ? 'error' : 'success'}
      title={notice.text}
      onClose={() => setIsOpen(false)}
    />,
  ];
}
