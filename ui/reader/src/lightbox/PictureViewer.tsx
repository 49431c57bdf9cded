import { mediaComponents } from '@velmora/media/components';
import { observer } from 'mobx-react-lite';
import { type ComponentProps, lazy } from 'react';

import { selectionServices } from '../study/selectionServices.ts';

/** Called as well while there is nothing else to do: whoever opens a picture doesn't wait for its viewer. */
export const loadViewer = mediaComponents.NewImageViewerPreviewComponent;

const Viewer = lazy(async () => ({ default: await loadViewer() }));

type ViewerProps = ComponentProps<Awaited<ReturnType<typeof loadViewer>>>;

export interface BookPicture {
  src: string;
  alt: string;
  title: string;
  caption?: string;
  /** On which it stands in its page. */
  ground?: string;
}

interface PictureViewerProps {
  picture: BookPicture;
  /** Opened by key, which then leads on from button to button. */
  isByKeys: boolean;
  onClose: () => void;
  /** The pages themselves must be seen now. */
  onLeave: () => void;
}

/** A picture of the book, to be seen closely. Where the book has a tutor, it can be asked about its words. */
export const PictureViewer = observer(function PictureViewer({
  picture,
  isByKeys,
  onClose,
  onLeave,
}: PictureViewerProps) {
  const { askTutor } = selectionServices;
  const { title, alt, caption = '' } = picture;
  const words = new DOMParser().parseFromString(caption, 'text/html').body.textContent.trim();
  const selectedText = [title || alt, words].filter(Boolean).join('. ');
  const askAbout: ViewerProps['onAIButtonClick'] = () => {
    onLeave();
    askTutor?.({ selectedText });
  };
  return (
    <Viewer
      standAloneMode
      data={picture}
      locale={document.documentElement.lang}
      enableNewUI
      enableRotate
      // Who asks about nothing is told anything.
      enableAIButton={Boolean(askTutor && selectedText)}
      onAIButtonClick={askAbout}
      openedByKey={isByKeys ? { shiftKey: false } : undefined}
      onClose={onClose}
    />
  );
});
