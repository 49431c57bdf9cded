import { isCalm } from '@velmora/framework/theme';

import {
  fitPicture,
  levelAbove,
  levelBelow,
  overhang,
  type Point,
  settleView,
  type Size,
  WHOLE,
  type ZoomStage,
  zoomView,
} from './zoomView.ts';

const NOTHING: Size = { width: 0, height: 0 };
const CENTRE: Point = { x: 0, y: 0 };
/** In seconds. */
const STEP = 0.3;

export interface ZoomElements {
  image: HTMLImageElement;
  /** Lies over the picture, in the picture's own pixels. */
  layer: HTMLElement;
  /** The thumbs of the two scroll bars. */
  thumbX: HTMLElement;
  thumbY: HTMLElement;
}

/**
 * What a viewer shows of its picture. Movements are written straight to the elements: nothing is rendered while the
 * user drags. Whoever subscribes hears of another level.
 */
export class PictureZoom {
  #view = WHOLE;
  #stage: ZoomStage = { picture: NOTHING, area: NOTHING, angle: 0 };
  #elements: ZoomElements | undefined;
  readonly #listeners = new Set<() => void>();

  subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  getLevel = (): number => this.#view.level;

  /** How large the picture is when all of it is seen. */
  getFittedSize = (): Size => fitPicture(this.#stage);

  attach(elements: ZoomElements): () => void {
    this.#elements = elements;
    this.#draw(0);
    return () => {
      this.#elements = undefined;
    };
  }

  /** The picture or its room has another size. */
  measure(sizes: Partial<Pick<ZoomStage, 'picture' | 'area'>>): void {
    this.#stage = { ...this.#stage, ...sizes };
    this.#show(settleView(this.#stage, this.#view), 0);
  }

  /** Keeps in place what is seen at the point, which is counted from the centre. */
  zoomHandler = (level: number, seconds = 1, point = CENTRE): void => {
    this.#show(zoomView(this.#stage, this.#view, level, point), seconds);
  };

  zoomIn = (): void => this.zoomHandler(levelAbove(this.#view.level), STEP);
  zoomOut = (): void => this.zoomHandler(levelBelow(this.#view.level), STEP);

  /** By a factor of the shown size, as wheels and fingers do. */
  zoomBy(factor: number, point: Point): void {
    this.zoomHandler((this.#view.level + 1) * factor - 1, 0, point);
  }

  /** Looks closer at a place, or at the whole again. */
  toggle(point: Point): void {
    this.zoomHandler(this.#view.level > 0 ? 0 : 1, STEP, point);
  }

  moveBy(x: number, y: number, seconds = 0): void {
    const { level } = this.#view;
    this.#show(settleView(this.#stage, { level, x: this.#view.x + x, y: this.#view.y + y }), seconds);
  }

  /** As a thumb moves along its scroll bar; the shares are of the bar's length. */
  scrollBy(x: number, y: number): void {
    const { area } = this.#stage;
    const hidden = overhang(this.#stage, this.#view.level);
    this.moveBy(-x * (area.width + hidden.width), -y * (area.height + hidden.height));
  }

  centre = (): void => this.moveBy(-this.#view.x, -this.#view.y, STEP);

  rotate = (direction: 'left' | 'right'): void => {
    this.#stage = { ...this.#stage, angle: this.#stage.angle + (direction === 'left' ? -90 : 90) };
    this.#show(settleView(this.#stage, this.#view), STEP);
  };

  /** For another picture; its size follows when it has loaded, which one that was shown already doesn't do again. */
  reset = (): void => {
    this.#stage = { ...this.#stage, angle: 0 };
    this.#show(WHOLE, 0);
  };

  #show(view: typeof WHOLE, seconds: number): void {
    const { level } = this.#view;
    this.#view = view;
    this.#draw(seconds);
    if (level !== view.level) for (const listener of this.#listeners) listener();
  }

  #draw(seconds: number): void {
    if (!this.#elements) return;
    const { image, layer, thumbX, thumbY } = this.#elements;
    const { level, x, y } = this.#view;
    const { width, height } = fitPicture(this.#stage);
    const transition = seconds > 0 && !isCalm() ? `all ${seconds}s ease-out` : 'none';
    image.style.setProperty('transition', transition);
    image.style.width = `${width}px`;
    image.style.height = `${height}px`;
    const place = `translate(-50%, -50%) translate(${x}px, ${y}px) rotate(${this.#stage.angle}deg)`;
    image.style.transform = `${place} scale(${level + 1})`;
    const { picture } = this.#stage;
    const scale = picture.width ? (width / picture.width) * (level + 1) : 1;
    layer.style.setProperty('transition', transition);
    layer.style.width = `${picture.width}px`;
    layer.style.height = `${picture.height}px`;
    layer.style.transform = `${place} scale(${scale})`;
    // What keeps its size on the screen is enlarged by as much as the layer is reduced.
    layer.style.setProperty('--upright-scale', String(1 / scale));
    const hidden = overhang(this.#stage, level);
    placeThumb(thumbX, this.#stage.area.width, hidden.width, x, transition);
    placeThumb(thumbY, this.#stage.area.height, hidden.height, y, transition);
  }
}

/** As long as what is seen is of the whole; the bar of a direction in which all is seen goes. */
function placeThumb(
  thumb: HTMLElement,
  seen: number,
  hidden: number,
  moved: number,
  transition: string,
): void {
  const all = seen + hidden;
  thumb.parentElement!.hidden = hidden < 1;
  thumb.style.setProperty('transition', transition);
  thumb.style.setProperty('--thumb-length', `${(seen / all) * 100}%`);
  thumb.style.setProperty('--thumb-start', `${((hidden / 2 - moved) / all) * 100}%`);
}
