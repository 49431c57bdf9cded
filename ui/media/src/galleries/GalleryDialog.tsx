import { isDialogOpen, Modal } from '@velmora/framework/components';
import { WidgetRegistry } from '@velmora/framework/media';
import { type ReactNode, useEffect, useRef, useState } from 'react';

import { FullView } from '../controls/fullView/FullView.tsx';
import { OverWindow } from '../controls/place/OverWindow.tsx';
import { joinClasses } from '../controls/place/themes.ts';
import { getScopeClass, useMediaBuild } from '../core/build.ts';
import type { FilmGalleryProps } from './galleryProps.ts';

import css from './galleries.module.css';

interface GalleryDialogProps {
  host: FilmGalleryProps;
  title: string;
  isStreaming: boolean;
  isTranscriptShown: boolean;
  onClose: () => void;
  children: ReactNode;
}

/** Stacking order of the kit's dialogs, of which the latest lies above all others. */
const AMONG_DIALOGS = 1300;

/** The open gallery: over the window or a part of it, or as large as the screen. */
export function GalleryDialog(props: GalleryDialogProps) {
  const { host, title, isStreaming, isTranscriptShown, onClose, children } = props;
  const { galleryReferenceDimensions } = useMediaBuild();
  const { embeddedLightBoxReferenceDimensions: place, enableNativeFullScreen } = host;
  const content = useRef<HTMLDivElement>(null);
  // The page of its card may itself stand in a dialog.
  const [isOverDialog] = useState(isDialogOpen);
  useEffect(() => {
    // Whatever plays: a film in the mini player would go on behind this one.
    WidgetRegistry.registerWidget();
    content.current?.focus({ preventScroll: true });
  }, []);
  const classes = joinClasses(
    css.dialog,
    getScopeClass(),
    'video-slideshow-modal-container',
    isStreaming && 'video-js-enabled',
    isTranscriptShown && 'transcript-shown',
  );
  const area = (
    <div className={`${css.area} modal-content-area`} ref={content} tabIndex={-1}>
      {children}
    </div>
  );
  if (enableNativeFullScreen) {
    return (
      <FullView isOpen onLeave={onClose} className={`${classes} qor-video-modal-wrapper`}>
        <section aria-label={title} className={`${css.dialog} qor-video-modal`}>
          {area}
        </section>
      </FullView>
    );
  }
  const hasPlace = galleryReferenceDimensions && !isStreaming && place && place.width !== undefined;
  return (
    <OverWindow onLeave={onClose}>
      <Modal
        modalIsOpen
        contentLabel={title}
        onClose={onClose}
        backGroundColor="#000"
        zIndex={isOverDialog ? AMONG_DIALOGS : undefined}
        embeddedLightBoxReferenceDimensions={hasPlace ? (place as Required<typeof place>) : false}
      >
        <div className={`${classes} qor-video-modal`}>{area}</div>
      </Modal>
    </OverWindow>
  );
}
