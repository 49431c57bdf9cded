import { Utilities } from '@velmora/framework/utilities';
import { useEffect, useEffectEvent, useMemo, useState } from 'react';

import { pressable } from '../../controls/press.ts';
import type { InteractiveMarkup } from '../../core/markup/interactiveMarkup.ts';
import { type CheckButton, findDueButtons, findWayBack, listCheckButtons } from './checkButtons.ts';

import css from './ConceptCheckScreenButtons.module.css';

interface ConceptCheckScreenButtonsProps {
  chapteringMarkup: InteractiveMarkup;
  /** Plays on from a time, without the question on the picture. */
  jumpToAndResetConceptCheck: (seconds: number) => void;
  getCurrentTime: () => number;
}

/** The buttons that questions bring along, each at its time. */
export function ConceptCheckScreenButtons(props: ConceptCheckScreenButtonsProps) {
  const { chapteringMarkup, jumpToAndResetConceptCheck, getCurrentTime } = props;
  const buttons = useMemo(() => listCheckButtons(chapteringMarkup), [chapteringMarkup]);
  const [due, setDue] = useState<readonly CheckButton[]>([]);
  const readSecond = () => Math.floor(getCurrentTime());

  const follow = useEffectEvent(() => {
    const second = readSecond();
    if (!Number.isNaN(second)) setDue(findDueButtons(buttons, second, due));
  });
  useEffect(() => {
    const timer = setInterval(() => follow(), 1000);
    return () => clearInterval(timer);
  }, []);

  const press = (button: CheckButton) => {
    if (button.type === 'Back') {
      const target = findWayBack(chapteringMarkup, readSecond());
      if (target !== undefined) jumpToAndResetConceptCheck(target);
    } else if (button.seektime) {
      setDue(due.filter((one) => one !== button));
      jumpToAndResetConceptCheck(Utilities.convert24ToSeconds(button.seektime));
    }
  };
  return (
    <div className={css.row}>
      {due.map((button, index) => {
        const label = button.type ?? button.value;
        return (
          label && (
            <button key={index} type="button" className={css.button} {...pressable(() => press(button))}>
              {label}
            </button>
          )
        );
      })}
    </div>
  );
}
