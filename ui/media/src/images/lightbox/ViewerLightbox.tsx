import type { Content } from '@velmora/framework/content';
import type { CSSProperties, KeyboardEvent, ReactNode } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import type { ImageRecord } from '../imageRecord.ts';
import { LongDescriptionPanel, scrollLongDescription } from '../LongDescriptionPanel.tsx';
import { lookAround } from '../viewer/lookAround.ts';
import type { PictureZoom } from '../viewer/PictureZoom.ts';
import { readStep } from '../viewer/readStep.ts';
import { ViewerDialog } from '../viewer/ViewerDialog.tsx';
import { ZoomArea } from '../viewer/ZoomArea.tsx';
import type { Size } from '../viewer/zoomView.ts';

import css from './lightbox.module.css';

interface ViewerLightboxProps {
  picture: Pick<ImageRecord, 'src' | 'alt'>;
  zoom: PictureZoom;
  label: string;
  onCloseRequest: () => void;
  crossOrigin?: 'anonymous' | 'use-credentials';
  className: string;
  /** Styles of the ground behind the picture. */
  style?: CSSProperties;
  parent?: HTMLElement;
  isRightToLeft?: boolean;
  wrapperId?: string;
  header: ReactNode;
  imageNavigation?: ReactNode;
  footer?: ReactNode;
  /** Takes the place of the picture. */
  longAltText?: Content;
  showLongAltText?: boolean;
  /** Lies over the picture, in its own pixels. */
  drawHotspots?: (picture: Size) => ReactNode;
  /** How the picture comes and goes. */
  transitionItem?: (picture: ReactNode) => ReactNode;
  /** Another class of the picture. */
  pictureClass?: string | false;
  /** Leaves room for the ways to other pictures on both sides. */
  hasNeighbours?: boolean;
  onMove: (isForward: boolean) => void;
}

/** The surface of the lightbox: one picture to zoom and move, with room for what its host puts around it. */
export function ViewerLightbox(props: ViewerLightboxProps) {
  const { picture, zoom, showLongAltText = false, transitionItem = (item) => item } = props;

  const pressKey = (event: KeyboardEvent<Element>) => {
    const direction = readStep(event);
    if (lookAround(event, zoom) || !direction || event.ctrlKey || event.metaKey || event.altKey) return;
    props.onMove(direction === 'next');
    event.preventDefault();
    event.stopPropagation();
  };

  return (
    <ViewerDialog
      open
      onClose={props.onCloseRequest}
      label={props.label}
      parent={props.parent}
      isRightToLeft={props.isRightToLeft}
      style={props.style}
      className={joinClasses('AnimatedDialogPortal', props.className)}
      // Before what lies inside and around hears them.
      onKeyDownCapture={pressKey}
      onKeyDown={scrollLongDescription}
    >
      <div id={props.wrapperId} className={joinClasses(css.surface, 'ril-outer ril__outer')}>
        {props.header}
        <div className={joinClasses(css.inner, props.hasNeighbours && css.between, 'ril-inner ril__inner')}>
          {transitionItem(
            <div className={joinClasses(css.slot, showLongAltText && css.hidden)}>
              <ZoomArea
                record={picture}
                zoom={zoom}
                names={{
                  area: css.area!,
                  picture: joinClasses(
                    'ril-image-current ril__image',
                    showLongAltText && 'hide',
                    props.pictureClass,
                  ),
                }}
                crossOrigin={props.crossOrigin}
                drawLayer={props.drawHotspots}
              />
            </div>,
          )}
          {showLongAltText && (
            <div className={joinClasses(css.longText, 'long-alt-text-wrapper')}>
              <div className={joinClasses(css.longTextContent, 'long-alt-text-content')}>
                <LongDescriptionPanel longDescription={props.longAltText} />
              </div>
            </div>
          )}
          {props.imageNavigation}
        </div>
        {props.footer}
      </div>
    </ViewerDialog>
  );
}
