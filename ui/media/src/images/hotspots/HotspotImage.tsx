import Popper, { type PopperProps } from '@mui/material/Popper';
import { Utilities } from '@velmora/framework/utilities';
import { type CSSProperties, type MouseEvent, useEffect, useEffectEvent, useRef, useState } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { useAnnouncement } from '../../controls/useAnnouncement.ts';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { useReport } from '../../core/useReport.ts';
import { hasContent, plainText } from '../contentTexts.ts';
import { reportId } from '../reportId.ts';
import type { Size } from '../viewer/zoomView.ts';
import { type HotspotPin, isCircle, type LightboxItem, placePin } from './hotspotRecord.ts';
import { getPinTextColor, pinColor } from './pinColors.ts';
import { isDense, usePixelRatio } from './pixelRatio.ts';

import css from './HotspotImage.module.css';

interface HotspotImageProps {
  data: LightboxItem;
  /** Size of the picture over which the pins lie. */
  picture: Size;
  /** All of it is seen. */
  isWhole: boolean;
  /** The long text is shown in place of the picture. */
  showLongAltText?: boolean;
  additionalGaDataFromData?: Record<string, unknown> | false;
  additionalGaData?: Record<string, unknown>;
  analyticsEventData?: Record<string, unknown>;
}

type PopperInstance = NonNullable<Extract<PopperProps['popperRef'], { current: unknown }>['current']>;

interface OpenPin {
  index: number;
  anchor: HTMLElement;
}

/** In milliseconds: a double click on the picture zooms, and leaves an explanation open. */
const DOUBLE_CLICK = 300;

/** The pins of a picture. Each explains its spot beside it. */
export function HotspotImage(props: HotspotImageProps) {
  const { data, picture, isWhole, showLongAltText } = props;
  const { pins = [] } = data;
  const text = useMediaText();
  const report = useReport(props.additionalGaDataFromData, props.additionalGaData, props.analyticsEventData);
  const [opened, setOpened] = useState<OpenPin>();
  const { announcement, announce } = useAnnouncement();
  const isSmall = isDense(usePixelRatio(), DeviceDetection.isMac()) && isWhole;
  const describe = (pin: HotspotPin, index: number) => describePin(pin, index, text);

  const tell = (action: 'OpenAnnotation' | 'CloseAnnotation', { title: pinTitle }: HotspotPin) =>
    report({
      category: 'HotSpot',
      action,
      data: { Title: data.title, ID: reportId(data), pinTitle },
      pinTitle,
      contentId: reportId(data),
    });
  const close = () => {
    if (!opened) return;
    setOpened(undefined);
    tell('CloseAnnotation', pins[opened.index]!);
  };
  const toggle = (index: number, anchor: HTMLElement) => {
    close();
    if (opened?.index === index) return;
    setOpened({ index, anchor });
    tell('OpenAnnotation', pins[index]!);
    announce(`${describe(pins[index]!, index)} button expanded`);
  };
  useWaysOut(opened, close, () => {
    if (!opened) return;
    opened.anchor.focus();
    announce(`${describe(pins[opened.index]!, opened.index)} button collapsed`);
  });

  return (
    <>
      <div
        className={joinClasses(css.layer, isSmall && css.dense, 'hotspot')}
        dir="ltr"
        style={{ '--width': `${picture.width}px`, '--height': `${picture.height}px` } as CSSProperties}
      >
        {pins.map((pin, index) => {
          const isActive = opened?.index === index;
          const color = pinColor(data, isActive);
          const { x, y } = placePin(pin, data, picture);
          return (
            <button
              // Pins have no ids and never change places.
              key={index}
              type="button"
              className={joinClasses(css.pin, isCircle(pin) && css.circle, 'hotspot-pin')}
              style={
                {
                  '--x': `${x}px`,
                  '--y': `${y}px`,
                  backgroundColor: color,
                  borderWidth: isActive ? 4 : 2,
                  color: isCircle(pin) ? getPinTextColor(color) : '#252525',
                } as CSSProperties
              }
              tabIndex={showLongAltText ? -1 : 0}
              aria-label={describe(pin, index)}
              aria-expanded={isActive}
              aria-describedby={isActive ? `popupDescription-${index}` : undefined}
              onClick={({ currentTarget }: MouseEvent<HTMLElement>) => toggle(index, currentTarget)}
            >
              {pin.title}
            </button>
          );
        })}
      </div>
      <span className="sr-only" aria-live="assertive">
        {announcement}
      </span>
      {opened && <Annotation key={opened.index} pin={pins[opened.index]!} {...opened} />}
    </>
  );
}

function Annotation({ pin, index, anchor }: OpenPin & { pin: HotspotPin }) {
  const { displayTitle, description, location, autosize } = pin.annotation ?? {};
  const popper = useRef<PopperInstance>(null);
  useEffect(() => followPicture(anchor, () => void popper.current?.update()), [anchor]);
  const [hasTitle, hasDescription] = [hasContent(displayTitle), hasContent(description)];
  if (!hasTitle && !hasDescription) return null;
  return (
    <Popper
      open
      popperRef={popper}
      anchorEl={anchor}
      // Within the dialog, for those who hear it.
      container={anchor.closest<HTMLElement>('[role="dialog"]')}
      placement={location ? 'bottom' : 'bottom-start'}
      modifiers={[
        { name: 'offset', options: { offset: [0, 8] } },
        { name: 'preventOverflow', options: { padding: 12 } },
      ]}
      role="tooltip"
      id={`popupDescription-${index}`}
      aria-labelledby={hasTitle ? 'hotspotPopupTitle' : undefined}
      aria-describedby={hasDescription ? 'hotspotPopupDesc' : undefined}
      className={joinClasses(css.popup, !autosize && css.paper, 'hotspot-popup', autosize && 'autosize')}
    >
      <div className={joinClasses(css.wrapper, 'hotspot-popup-wrapper')}>
        <div className={joinClasses(css.container, 'hotspot-popup-container')}>
          {hasTitle && (
            <div id="hotspotPopupTitle" className={joinClasses(css.title, 'hotspot-popup-title')}>
              {Utilities.textFromContent(displayTitle)}
            </div>
          )}
          {hasDescription && (
            <div id="hotspotPopupDesc" className="popup-annotation-desc">
              {Utilities.textFromContent(description)}
            </div>
          )}
        </div>
      </div>
    </Popper>
  );
}

/** In milliseconds, as long as the picture takes to another zoom at most. */
const MOVEMENT = 400;

/** The picture moves without a word to anybody, and its pins with it. */
function followPicture(pin: Element, onMove: () => void): () => void {
  let end = 0;
  let frame = 0;
  const step = () => {
    onMove();
    frame = performance.now() < end ? requestAnimationFrame(step) : 0;
  };
  const watcher = new MutationObserver(() => {
    end = performance.now() + MOVEMENT;
    frame ||= requestAnimationFrame(step);
  });
  watcher.observe(pin.parentElement!.parentElement!, { attributeFilter: ['style'] });
  return () => {
    watcher.disconnect();
    cancelAnimationFrame(frame);
  };
}

/** An explanation goes with Escape, which closes nothing else then, and with a click elsewhere. */
function useWaysOut(opened: OpenPin | undefined, close: () => void, giveKeysBack: () => void): void {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const leave = useEffectEvent(close);
  const escape = useEffectEvent(() => {
    giveKeysBack();
    close();
  });
  useEffect(() => {
    if (!opened) return undefined;
    const listeners = new AbortController();
    const options = { capture: true, signal: listeners.signal };
    const press = (event: KeyboardEvent) => {
      if (event.key !== 'Escape') return;
      event.stopPropagation();
      event.preventDefault();
      escape();
    };
    const click = (event: globalThis.MouseEvent) => {
      const target = event.target as Element;
      if (target.closest('.hotspot-pin, .hotspot-popup, .zoom-in-btn, .zoom-out-btn')) return;
      clearTimeout(timer.current);
      if (event.detail > 1) return;
      if (target.closest('.ril-inner')) timer.current = setTimeout(() => leave(), DOUBLE_CLICK);
      else leave();
    };
    window.addEventListener('keydown', press, options);
    window.addEventListener('click', click, options);
    return () => {
      clearTimeout(timer.current);
      listeners.abort();
    };
  }, [opened]);
}

function describePin(pin: HotspotPin, index: number, text: ReturnType<typeof useMediaText>): string {
  const { title = '', accessibleDescription, annotation } = pin;
  if (accessibleDescription) return `${accessibleDescription} - ${text('LearnMore')}`;
  const heading = plainText(annotation?.displayTitle);
  if (heading) return `${text('Hotspot')} ${index + 1} - ${heading}`;
  const isNumber = !Number.isNaN(Number(title));
  return [text('Hotspot'), isNumber ? '' : index + 1, title].join(' ').trim();
}
