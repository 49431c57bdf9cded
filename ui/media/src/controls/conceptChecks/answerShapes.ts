import type { ConceptCheck, ConceptCheckAnswer } from '../../core/markup/interactiveMarkup.ts';
import { fitPicture } from '../markup/fitPicture.ts';
import type { BoxSize } from '../place/useBoxSize.ts';

/** How a player reads the shapes of the markup. */
export interface ShapeRules {
  /** Diameter of what is pressed, by the radius of the markup. */
  circleFactor: number;
  /** Which field says where the middle is. */
  middle: 'x' | 'xoffset';
}

export const streamingShapes: ShapeRules = { circleFactor: 3, middle: 'xoffset' };
export const classicShapes: ShapeRules = { circleFactor: 3.5, middle: 'x' };

export interface AnswerShape {
  answer: ConceptCheckAnswer;
  left: number;
  top: number;
  diameter: number;
}

/** In pixels, to be hit. */
const LEAST_DIAMETER = 16;

/**
 * Where the answers lie on a picture that stands whole in the middle of its box. All of them are round, and none is out
 * of reach: a film may wait for one of them.
 */
export function placeAnswers(
  { videowidth, videoheight, answers = [] }: ConceptCheck,
  box: BoxSize | undefined,
  { circleFactor, middle }: ShapeRules,
): AnswerShape[] {
  const fit = fitPicture(box, { videoWidth: videowidth, videoHeight: videoheight });
  return answers.flatMap((answer) => {
    const { circle, rectangle } = answer.overlay ?? {};
    const shape = circle ?? rectangle;
    if (!shape) return [];
    const size = circle ? toPixels(circle.radius) * circleFactor : toPixels(shape.height) * 1.5;
    const diameter = Math.max(size * fit.scale, LEAST_DIAMETER);
    const place = (pixels: string | undefined, offset: number, length = 0) => {
      const center = toPixels(pixels) * fit.scale + offset;
      return Math.max(Math.min(center, length - offset), offset) - diameter / 2;
    };
    return [
      {
        answer,
        diameter,
        left: place(shape[middle] ?? shape.x, fit.widthOffset, box?.width),
        top: place(shape.y, fit.heightOffset, box?.height),
      },
    ];
  });
}

function toPixels(text: string | undefined): number {
  return Number.parseInt(text ?? '', 10) || 0;
}
