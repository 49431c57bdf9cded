import { tokens } from '../styles/tokens.ts';

export interface AnswerColors {
  border: string;
  background: string;
  label: string;
  letterBorder: string;
  letterText: string;
  letterBackground: string;
  /** Colour of the sign that says right or wrong; a plain answer has none. */
  mark: string | null;
}

/** How an answer looks by what is known of it. Right and wrong ones have a light ground in every scheme. */
export const ANSWER_LOOKS = {
  correct: {
    border: '#00B057',
    background: '#EBF9F0',
    label: '#006632',
    letterBorder: '#00B057',
    letterText: '#006632',
    letterBackground: '#C4EED2',
    mark: '#006632',
  },
  wrong: {
    border: '#FF362A',
    background: '#FFE7E5',
    label: '#B20900',
    letterBorder: '#FF362A',
    letterText: '#B20900',
    letterBackground: '#FFCFCC',
    mark: '#B20900',
  },
  plain: {
    border: tokens.incompleteProgressColor,
    background: tokens.cardBgColor,
    label: tokens.color_text_primary,
    letterBorder: tokens.incompleteProgressColor,
    letterText: tokens.color_text_primary,
    letterBackground: tokens.amethystLightColor,
    mark: null,
  },
} satisfies Record<string, AnswerColors>;

export type AnswerLook = keyof typeof ANSWER_LOOKS;
