import { findItems, moveFocus, STOP } from '@velmora/framework/keys';
import { Check } from 'lucide-react';
import { type CSSProperties, type KeyboardEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

import { joinClasses } from '../../controls/place/themes.ts';
import { pressable } from '../../controls/press.ts';
import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';
import { useMediaLabel, useMediaText } from '../../core/MediaTexts.tsx';
import { type CaptionChoices, prepareStyleObject } from './captionStyle.ts';

import css from './CaptionStyleMenu.module.css';

export interface CaptionStyleMenuProps {
  open: boolean;
  fullScreenMode: boolean;
  onMenuClose: () => void;
  /** False for the usual style. */
  onStyleOjectUpdate: (style: CSSProperties | false) => void;
  enableNewCCUI?: boolean;
}

const OPTIONS = MediaConstants.CC_SETTINGS_OPTIONS;

/** How captions look: a list of options, and the values of the chosen one beside it. */
export function CaptionStyleMenu(props: CaptionStyleMenuProps) {
  const { open, fullScreenMode, onMenuClose, onStyleOjectUpdate, enableNewCCUI } = props;
  const text = useMediaText();
  const label = useMediaLabel();
  const [option, setOption] = useState(OPTIONS[0]!);
  const [choices, setChoices] = useState<CaptionChoices>({});
  const optionList = useRef<HTMLDivElement>(null);
  const valueList = useRef<HTMLDivElement>(null);

  const send = (changed = choices) =>
    onStyleOjectUpdate(prepareStyleObject(changed, { fullScreenMode, enableNewCCUI }));
  // Its spacing is another one there.
  const adjust = useEffectEvent(() => {
    if (enableNewCCUI && Object.keys(choices).length > 0) send();
  });
  useEffect(() => adjust(), [fullScreenMode]);

  const show = (next: (typeof OPTIONS)[number]) => {
    flushSync(() => setOption(next));
    findItems(valueList.current)[0]?.focus();
  };
  const start = useEffectEvent(() => show(OPTIONS[0]!));
  useEffect(() => {
    // The list is drawn by then.
    if (open) queueMicrotask(() => start());
  }, [open]);

  const choose = (value: string) => {
    const { [option.value]: current, ...others } = choices;
    const changed = current === value ? others : { ...others, [option.value]: value };
    setChoices(changed);
    send(changed);
  };
  const leadToOption = (event: KeyboardEvent) => {
    if (event.key === 'ArrowLeft' || (event.key === 'Tab' && event.shiftKey)) {
      event.preventDefault();
      event.stopPropagation();
      findItems(optionList.current)[OPTIONS.indexOf(option)]?.focus();
    } else moveFocus(event);
  };

  if (!open) return null;
  return (
    // The keys are those of its lists; a press beside them is none on the film.
    // oxlint-disable-next-line jsx-a11y/no-static-element-interactions
    <div
      className={joinClasses(css.menu, fullScreenMode && css.full)}
      style={{ zIndex: MediaConstants.ZINDEX_STACK.ccSettings }}
      {...pressable(() => undefined)}
      onKeyDown={(event) => {
        if (event.key !== 'Escape') return;
        event.stopPropagation();
        onMenuClose();
      }}
    >
      <div className={css.columns}>
        {/* oxlint-disable-next-line jsx-a11y/interactive-supports-focus */}
        <div
          ref={optionList}
          role="toolbar"
          aria-orientation="vertical"
          aria-label={text('stylesettings')}
          className={css.options}
          onKeyDown={(event) => {
            if (event.key === 'ArrowRight') (event.target as HTMLElement).click();
            else moveFocus(event);
          }}
        >
          {OPTIONS.map((one) => (
            <button
              key={one.value}
              type="button"
              {...STOP}
              aria-expanded={one === option}
              className={joinClasses(one === option && 'selected')}
              {...pressable(() => show(one))}
            >
              {label(one.label)}
            </button>
          ))}
        </div>
        {/* oxlint-disable-next-line jsx-a11y/interactive-supports-focus */}
        <div
          ref={valueList}
          role="toolbar"
          aria-orientation="vertical"
          aria-label={label(option.label)}
          className={css.values}
          onKeyDown={leadToOption}
        >
          {option.options.map((one) => {
            const isChosen = choices[option.value] === one.value;
            return (
              <button
                key={one.value}
                type="button"
                {...STOP}
                aria-pressed={isChosen}
                className={joinClasses(isChosen && 'selected')}
                {...pressable(() => choose(one.value))}
              >
                <span className={css.mark}>{isChosen && <Check aria-hidden size={16} />}</span>
                <span className={css.swatch} style={{ background: one.value.replace('%OPACITY%', '1') }} />
                {label(one.label)}
              </button>
            );
          })}
        </div>
      </div>
      <button type="button" className={css.done} {...pressable(onMenuClose)}>
        {text('done')}
      </button>
    </div>
  );
}
