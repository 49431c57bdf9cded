import type { Content } from '@velmora/framework/content';
import { isCalm } from '@velmora/framework/theme';
import { Sparkles } from 'lucide-react';
import { type MouseEvent, useEffect, useRef, useState } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { MediaTooltip } from '../../controls/tooltips/MediaTooltip.tsx';
import { useMediaBuild } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { hasContent } from '../contentTexts.ts';
import { HeaderButton } from './HeaderButton.tsx';
import { headerButtons } from './headerButtons.table.ts';
import { ImageTitleHeader } from './ImageTitleHeader.tsx';
import { levelAbove, levelBelow } from './zoomView.ts';

import css from './viewer.module.css';

/** The key press that opened a viewer, for the first focus in it. */
export interface OpeningKey {
  shiftKey: boolean;
}

export interface ImageViewerHeaderProps {
  title?: Content;
  imgCaption?: Content;
  credits?: string;
  zoomLevel: number;
  maxZoomLevel: number;
  /** Another picture lets the buttons fade in again. */
  mainSrc: string;
  hasLongAltText: boolean;
  showLongAltText: boolean;
  /** Stands in the dialog of the long description. */
  longDescriptionHeader?: boolean;
  embeddedMode?: boolean;
  isXrayImage?: boolean;
  isMobile?: boolean;
  isGallery?: boolean;
  enableRotate?: boolean;
  enableNewUI?: boolean;
  centerIcon?: boolean;
  enableAIButton?: boolean;
  openedByKey?: OpeningKey;
  onZoomIn: () => void;
  onZoomOut: () => void;
  handleCenterIcon: () => void;
  onScaleMaker?: () => void;
  onLongAltTextToggle: (key?: OpeningKey) => void;
  rotationHandler?: (direction: 'left' | 'right') => void;
  onClose: () => void;
  onAIButtonClick?: (event: MouseEvent) => void;
}

/** In milliseconds. */
const FADE_TIME = 300;

/** Title and buttons of a viewer. */
export function ImageViewerHeader(props: ImageViewerHeaderProps) {
  const { title, imgCaption, credits, embeddedMode, isXrayImage, isMobile, enableNewUI } = props;
  const { zoomLevel, maxZoomLevel, hasLongAltText, showLongAltText, longDescriptionHeader } = props;
  const { phoneLayouts } = useMediaBuild();
  const [zoomState, setZoomState] = useState('');
  const header = useRef<HTMLDivElement>(null);
  const buttons = useRef<HTMLDivElement>(null);
  useFirstFocus(header, props);
  // Drawn anew, they would drop the focus.
  useEffect(() => {
    if (!isCalm()) buttons.current!.animate({ opacity: [0, 1] }, FADE_TIME);
  }, [props.mainSrc]);

  const isReading = hasLongAltText && showLongAltText;
  const isAside = Boolean(longDescriptionHeader) && showLongAltText;
  const look = { enableNewUI, isMobile: isMobile && phoneLayouts };
  const hasInfo = [title, imgCaption, credits].some(hasContent);
  const zoom = (direction: 'In' | 'Out', act: () => void) => () => {
    act();
    const level = direction === 'In' ? levelAbove(zoomLevel) : levelBelow(zoomLevel);
    // English in every language.
    setZoomState(`Zoom ${direction} button pressed Zoom Level ${level}`);
  };
  const isAtMost = zoomLevel >= maxZoomLevel || isReading;
  const isAtLeast = zoomLevel === 0 || isReading;

  return (
    <div ref={header} className={joinClasses(css.header, 'image-viewer-dialog-paper-header')}>
      {!embeddedMode && (
        <ImageTitleHeader
          data={{ title, imgCaption, credits }}
          icons={['title']}
          isXrayImage={isXrayImage}
          isMobile={isMobile}
        />
      )}
      <div
        ref={buttons}
        className={joinClasses(css.buttons, !look.isMobile && 'image-viewer-dialog-paper-header-icon-list')}
      >
        <span className="sr-only" aria-live="assertive">
          {zoomState}
        </span>
        <HeaderButton
          {...look}
          look={headerButtons.zoomIn}
          isDisabled={isAtMost}
          className={(isAtMost || isAside) && 'zoom-in-btn-fade'}
          onClick={zoom('In', props.onZoomIn)}
        />
        <HeaderButton
          {...look}
          look={headerButtons.zoomOut}
          isDisabled={isAtLeast}
          className={joinClasses(isAtLeast && 'zoom-out-btn-fadein', isAside && 'zoom-out-inactive')}
          onClick={zoom('Out', props.onZoomOut)}
        />
        {props.centerIcon && (
          <HeaderButton
            {...look}
            look={headerButtons.centre}
            isDisabled={isAtLeast}
            onClick={props.handleCenterIcon}
          />
        )}
        {embeddedMode && hasInfo && !isAside && (
          <ImageTitleHeader data={{ title, imgCaption, credits }} icons={['infoIcon']} />
        )}
        {props.onScaleMaker && (
          <HeaderButton
            {...look}
            look={headerButtons.scaleMarker}
            className={isAside && 'visually-hidden'}
            onClick={props.onScaleMaker}
          />
        )}
        {hasLongAltText && (
          <HeaderButton
            {...look}
            look={showLongAltText ? headerButtons.hideLongAltText : headerButtons.showLongAltText}
            onClick={(event) => {
              event.preventDefault();
              props.onLongAltTextToggle(keyOf(event));
            }}
          />
        )}
        {props.enableRotate && !isAside && (
          <>
            <HeaderButton
              {...look}
              look={headerButtons.rotateLeft}
              onClick={() => props.rotationHandler?.('left')}
            />
            <HeaderButton
              {...look}
              look={headerButtons.rotateRight}
              onClick={() => props.rotationHandler?.('right')}
            />
          </>
        )}
      </div>
      <div className={joinClasses(css.ends, 'close-btn-wrapper')}>
        {props.enableAIButton && !props.isGallery && <AIButton onClick={props.onAIButtonClick} />}
        <HeaderButton
          {...look}
          look={headerButtons.close}
          // With a caption the keys come to it after that.
          tabIndex={!phoneLayouts || hasContent(imgCaption) ? -1 : 0}
          onClick={props.onClose}
        />
      </div>
    </div>
  );
}

/** Whether a button was pressed by key, which gives a click without a count. */
export function keyOf(event: MouseEvent): OpeningKey | undefined {
  return event.detail === 0 ? { shiftKey: event.shiftKey } : undefined;
}

function useFirstFocus(
  header: React.RefObject<HTMLDivElement | null>,
  { openedByKey, showLongAltText }: ImageViewerHeaderProps,
): void {
  const [start] = useState({ openedByKey, showLongAltText });
  useEffect(() => {
    if (!start.openedByKey) return undefined;
    const names = start.showLongAltText ? 'longalt-off' : 'zoom-in';
    const wanted = start.openedByKey.shiftKey ? 'close' : names;
    // The dialog itself takes the focus first.
    const timer = setTimeout(() => {
      header.current?.querySelector<HTMLElement>(`.${wanted}-btn, .${wanted}-new-btn`)?.focus();
    }, 1);
    return () => clearTimeout(timer);
  }, [header, start]);
}

function AIButton({ onClick }: { onClick?: (event: MouseEvent) => void }) {
  const text = useMediaText();
  return (
    <MediaTooltip value={text('AIButtonTolltipText')} zIndex={15_000}>
      <IconButton
        size={40}
        aria-label={text('AIButtonTolltipText')}
        className="copilot-wrapper"
        onClick={onClick}
      >
        <Sparkles aria-hidden size={20} />
      </IconButton>
    </MediaTooltip>
  );
}
