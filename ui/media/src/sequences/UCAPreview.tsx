import { Overlay, Thumbnail } from '@velmora/framework/components';
import { Suspense } from 'react';

import { joinClasses } from '../controls/place/themes.ts';
import { getScopeClass, MEDIA_VERSION } from '../core/build.ts';
import { useMediaText, withMediaTexts } from '../core/MediaTexts.tsx';
import { useViewerState, type ViewerSwitches } from '../images/cards/useViewerState.tsx';
import { plainText } from '../images/contentTexts.ts';
import type { ImageSequenceData } from './sequenceData.ts';
import { UCADefaultPlayer } from './UCADefaultPlayer.tsx';
import { UCAPlayer } from './UCAPlayer.tsx';

import css from '../images/cards/cards.module.css';

export interface UCAPreviewProps extends Omit<ViewerSwitches, 'standAloneMode'> {
  data: ImageSequenceData;
  /** Plays in the page; else a card opens it in the window. */
  embeddedMode?: boolean;
  cls?: string;
  onClose?: (slideIndex: number, isPlaying: boolean) => void;
  contentURN?: string;
  /** "drisk", or the default one. */
  skin?: string;
  theme?: string;
  masterTheme?: string;
  additionalGaData?: Record<string, unknown>;
  analyticsEventData?: Record<string, unknown>;
}

/** A sequence of pictures in a page, or behind a card. */
export function UCAPreview(props: UCAPreviewProps) {
  const { data, embeddedMode = true, node, cls, onClose, contentURN, skin } = props;
  const text = useMediaText();
  const viewer = useViewerState(props, 'UCA');
  const Player = skin === 'drisk' ? UCAPlayer : UCADefaultPlayer;
  if (data.gallery.length === 0) return null;
  const callToAction = text('UCACallToAction');
  const title = `${text('UcaPreview')} ${plainText(data.title)}`.trim();

  return (
    <>
      <div
        className="uca-embedded-view velmora-component"
        style={{ display: embeddedMode ? 'block' : 'none' }}
        data-componentversion={MEDIA_VERSION}
      >
        <Suspense>
          <Player
            data={data}
            isOpen={viewer.isOpen}
            onOpen={viewer.show}
            onLeave={(slideIndex, isPlaying) => {
              viewer.close();
              onClose?.(slideIndex, isPlaying);
            }}
            contentURN={contentURN}
            theme={props.theme}
            masterTheme={props.masterTheme}
            additionalGaData={props.additionalGaData}
            analyticsEventData={props.analyticsEventData}
          />
        </Suspense>
      </div>
      {!embeddedMode && node && <Overlay callToAction={callToAction} cbk={() => viewer.open()} />}
      {!embeddedMode && !node && (
        <div className={joinClasses(css.card, 'ferrow-image-viewer-v1 velmora-component', getScopeClass())}>
          <div
            // The thumbnail in it is a button, which keys press.
            role="presentation"
            className={css.opener}
            onClick={viewer.handleClick}
          >
            <span className="sr-only">{title}</span>
            <Thumbnail
              data={data.thumbnail}
              imageTitle={title}
              isAllowDataStringForImage
              isImagePreview
              imgCls={joinClasses('thumbnail', cls)}
              contentURN={contentURN}
            />
            <Overlay ariaHidden="true" callToAction={callToAction} />
          </div>
        </div>
      )}
    </>
  );
}

export const UCAPreviewComponent = withMediaTexts(UCAPreview);
