import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';

import { joinClasses } from '../../controls/place/themes.ts';
import { HeaderButton, type HeaderButtonProps } from '../viewer/HeaderButton.tsx';
import { headerButtons, lightboxButtons } from '../viewer/headerButtons.table.ts';

import css from './lightbox.module.css';

interface LightboxHeaderProps {
  onZoomIn: () => void;
  onZoomOut: () => void;
  onClose: () => void;
  onCaptonToggle: () => void;
  onLongAltTextToggle: () => void;
  hideCaption: boolean;
  hideLongAltText: boolean;
  /** Zooming is of use. */
  showZoomControls: boolean;
  hasLongAltText: boolean;
  /** There is a caption to show or hide. */
  showCaption: boolean;
  showMinimize?: boolean;
  onScreenMinimize?: () => void;
  /** The title of a picture with pins shows as long as the picture isn't enlarged. */
  isHotspot?: boolean;
  isZoomIn?: boolean;
  title?: Content;
  displayTitle?: Content;
}

/** Title and buttons over a picture of the lightbox. */
export function LightboxHeader(props: LightboxHeaderProps) {
  const { hideCaption, hideLongAltText, showZoomControls, isHotspot, isZoomIn } = props;
  const title = props.displayTitle ?? props.title;
  const hasHeading = typeof title === 'string' && title.includes('<h');
  const Title = hasHeading ? 'div' : 'h2';
  const buttons = [
    <LightboxButton key="close" look={headerButtons.close} onClick={props.onClose} />,
    <LightboxButton
      key="in"
      look={headerButtons.zoomIn}
      isDisabled={!showZoomControls}
      onClick={props.onZoomIn}
    />,
    <LightboxButton
      key="out"
      look={headerButtons.zoomOut}
      isDisabled={!showZoomControls}
      onClick={props.onZoomOut}
    />,
    props.showCaption && (
      <LightboxButton
        key="caption"
        look={hideCaption ? lightboxButtons.showCaption : lightboxButtons.hideCaption}
        onClick={props.onCaptonToggle}
      />
    ),
    props.hasLongAltText && (
      <LightboxButton
        key="text"
        look={hideLongAltText ? lightboxButtons.showLongAltText : lightboxButtons.hideLongAltText}
        onClick={props.onLongAltTextToggle}
      />
    ),
    props.showMinimize && (
      <LightboxButton key="minimize" look={lightboxButtons.minimize} onClick={props.onScreenMinimize} />
    ),
  ].filter((button) => button !== false && button !== undefined);

  return (
    <section className="image-lightbox-header">
      <div className={joinClasses(css.header, 'image-details')}>
        {isHotspot && !isZoomIn && (
          <Title className={joinClasses(css.title, 'image-title-hotspot')} dir="auto">
            {Utilities.textFromContent(title)}
          </Title>
        )}
        <ul className={joinClasses(css.controls, 'image-controls', isZoomIn && 'zoomed-in')}>
          {buttons.map((button) => (
            <li
              key={button.key}
              className={joinClasses('item', button.key === 'caption' && 'info-icon-show')}
            >
              {button}
            </li>
          ))}
        </ul>
      </div>
    </section>
  );
}

/** The plainer one over the pictures of a sequence. */
export function UCALightboxHeader({
  onZoomIn,
  onZoomOut,
  onClose,
  title,
  displayTitle,
}: Pick<LightboxHeaderProps, 'onZoomIn' | 'onZoomOut' | 'onClose' | 'title' | 'displayTitle'>) {
  return (
    <section className="image-lightbox-header">
      <div className={joinClasses(css.header, 'image-details')}>
        <h2 className={joinClasses(css.title, 'image-title')} dir="auto">
          {Utilities.textFromContent(displayTitle ?? title)}
        </h2>
        <ul className={joinClasses(css.controls, 'image-controls')}>
          <li>
            <LightboxButton look={headerButtons.close} onClick={onClose} />
          </li>
          <li>
            <LightboxButton look={headerButtons.zoomIn} onClick={onZoomIn} />
          </li>
          <li>
            <LightboxButton look={headerButtons.zoomOut} onClick={onZoomOut} />
          </li>
        </ul>
      </div>
    </section>
  );
}

const LightboxButton = (props: HeaderButtonProps) => <HeaderButton {...props} hasTooltip />;
