import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import { Info, MessageSquareText, Ruler } from 'lucide-react';
import { type ComponentType, type ReactNode, useCallback, useEffect, useRef, useState } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { useMediaPlace } from '../../controls/place/mediaPlace.ts';
import { joinClasses } from '../../controls/place/themes.ts';
import { MediaTooltip } from '../../controls/tooltips/MediaTooltip.tsx';
import { useMediaBuild } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';
import { hasContent } from '../contentTexts.ts';
import { altOfScale, type ImageRecord } from '../imageRecord.ts';
import { LongDescriptionPanel } from '../LongDescriptionPanel.tsx';

import css from './viewer.module.css';

type TitlePart = 'longDescription' | 'scaleMarker' | 'infoIcon' | 'title';

export interface ImageTitleHeaderProps {
  data: Pick<ImageRecord, 'title' | 'credits' | 'longDescription' | 'scaleImage'> & { imgCaption?: Content };
  /** What is drawn; always in the same order. */
  icons: readonly TitlePart[];
  embeddedMode?: boolean;
  /** Headings and credits in the accent colour. */
  isXrayImage?: boolean;
  isMobile?: boolean;
}

/** The title of a picture, and what stands behind small icons beside it. */
export function ImageTitleHeader(props: ImageTitleHeaderProps) {
  const { data, icons, isXrayImage } = props;
  const { title, imgCaption, credits, longDescription, scaleImage } = data;
  const isBelow = icons.includes('infoIcon') || icons.includes('title');
  const texts = [title, imgCaption, credits].filter(hasContent);
  return (
    <>
      {icons.includes('longDescription') && hasContent(longDescription) && (
        <TitleIcon
          className="longalt-btn"
          label="ShowLongAltText"
          Glyph={MessageSquareText}
          isBelow={isBelow}
        >
          <div className={css.longTip}>
            <LongDescriptionPanel longDescription={longDescription} />
          </div>
        </TitleIcon>
      )}
      {icons.includes('scaleMarker') && scaleImage && (
        <TitleIcon className="scale-maker-icon" label="ScaleMarker" Glyph={Ruler} isBelow={isBelow}>
          <img className={css.scalePicture} src={scaleImage.resourcePath} alt={altOfScale(scaleImage)} />
        </TitleIcon>
      )}
      {icons.includes('infoIcon') && (
        <TitleIcon className="info-icon" label="ShowCaption" Glyph={Info} isBelow={isBelow}>
          <div className={joinClasses(css.infoTip, isXrayImage && css.xray)}>
            {texts.map((content, index) => (
              // They never change places.
              <div key={index}>{Utilities.textFromContent(content)}</div>
            ))}
          </div>
        </TitleIcon>
      )}
      {icons.includes('title') && <Title {...props} />}
    </>
  );
}

interface TitleIconProps {
  className: string;
  label: MediaMessageId;
  Glyph: ComponentType<{ size?: number }>;
  isBelow: boolean;
  children: ReactNode;
}

function TitleIcon({ className, label, Glyph, isBelow, children }: TitleIconProps) {
  const text = useMediaText();
  return (
    <MediaTooltip
      value={children}
      isInteractive
      placement={isBelow ? 'bottom' : 'top'}
      zIndex={isBelow ? 1500 : 198}
      skin={BUBBLE}
      textClassName={css.tip}
      isHiddenFromScreenReaders={false}
    >
      <IconButton size={40} aria-label={text(label)} className={joinClasses('nav-btns', className)}>
        <Glyph size={20} />
      </IconButton>
    </MediaTooltip>
  );
}

const BUBBLE = {
  paper: 'var(--velmora-palette-surface-raised, #ffffff)',
  ink: 'var(--velmora-palette-text-primary, #14252b)',
  padding: '0',
  width: '850px',
  shadow: '0 8px 24px rgb(10 34 42 / 30%)',
};

/** Where books write a figure's number and its title. */
const LINES = '.heading4ImageTextWidthNumberLabel, .heading4ImageTextWidthTitle';

function Title({ data, embeddedMode, isXrayImage, isMobile }: ImageTitleHeaderProps) {
  const { phoneLayouts } = useMediaBuild();
  const { page } = useMediaPlace();
  const box = useRef<HTMLDivElement>(null);
  const [isCutOff, setCutOff] = useState(false);
  const [isHovered, setHovered] = useState(false);

  const checkOverflow = useCallback(() => {
    const element = box.current;
    if (!element) return;
    const lines = [element, ...element.querySelectorAll(LINES)];
    setCutOff(lines.some((line) => line.scrollHeight > line.clientHeight + 1 && line.clientHeight > 0));
  }, []);
  useEffect(() => {
    if (embeddedMode) return undefined;
    const watcher = new ResizeObserver(checkOverflow);
    watcher.observe(box.current!);
    page.defaultView?.addEventListener('resize', checkOverflow);
    return () => {
      watcher.disconnect();
      page.defaultView?.removeEventListener('resize', checkOverflow);
    };
  }, [embeddedMode, checkOverflow, page]);

  const content = (
    <>
      {Utilities.textFromContent(data.title)}
      {data.credits && <span className={css.credits}> {Utilities.textFromContent(data.credits)} </span>}
    </>
  );
  return (
    <MediaTooltip
      value={content}
      isInteractive
      open={isCutOff && isHovered}
      placement="bottom-start"
      skin={BUBBLE}
      textClassName={joinClasses(css.tip, css.infoTip, isXrayImage && css.xray)}
    >
      <div
        className={joinClasses(
          css.title,
          isXrayImage && css.xray,
          'image-title-container-popup',
          isMobile && phoneLayouts && 'isMobile',
        )}
        onMouseEnter={() => {
          checkOverflow();
          setHovered(true);
        }}
        onMouseLeave={() => setHovered(false)}
      >
        <div ref={box} className={css.titleLines} dir="auto">
          {content}
        </div>
      </div>
    </MediaTooltip>
  );
}
