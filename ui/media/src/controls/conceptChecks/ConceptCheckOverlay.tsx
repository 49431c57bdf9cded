import { moveFocus, STOP } from '@velmora/framework/keys';
import { type CSSProperties, useEffect, useState } from 'react';

import type { ConceptCheck, ConceptCheckAnswer } from '../../core/markup/interactiveMarkup.ts';
import { useBoxSize } from '../place/useBoxSize.ts';
import { pressable } from '../press.ts';
import { useText } from '../texts/index.ts';
import { placeAnswers, type ShapeRules } from './answerShapes.ts';

import css from './ConceptCheckOverlay.module.css';

export interface ConceptCheckOverlayProps {
  conceptCheck: ConceptCheck;
  shapes: ShapeRules;
  onAnswer: (answer: ConceptCheckAnswer) => void;
  /** Place and size of the picture, over which the shapes lie. */
  style?: CSSProperties;
}

/** A question that is answered on the picture. The arrow keys lead from answer to answer. */
export function ConceptCheckOverlay({ conceptCheck, shapes, onAnswer, style }: ConceptCheckOverlayProps) {
  const text = useText();
  const [overlay, setOverlay] = useState<HTMLElement | null>(null);
  const size = useBoxSize(overlay);
  useEffect(() => overlay?.querySelector('button')?.focus({ preventScroll: true }), [overlay, conceptCheck]);
  return (
    // The keys are those of the answers in it.
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions
    <div
      ref={setOverlay}
      // A fieldset can't be laid over a picture in all its forms.
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
      role="group"
      aria-label={text('answerOnPicture')}
      className={`${css.overlay} int-concept-chk-overlay`}
      style={style}
      onKeyDown={(event) => moveFocus(event, { arrows: 'both', isRound: true })}
    >
      {placeAnswers(conceptCheck, size, shapes).map(({ answer, left, top, diameter }, index) => (
        <button
          // The position is an answer's identity.
          key={index}
          type="button"
          {...STOP}
          className={css.answer}
          aria-label={text('answerNumber', { number: index + 1 })}
          style={{ left, top, width: diameter, height: diameter }}
          {...pressable(() => onAnswer(answer))}
        >
          <span className="pulsating-div" />
        </button>
      ))}
    </div>
  );
}
