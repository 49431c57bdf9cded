export interface Size {
  width: number;
  height: number;
}

export interface Point {
  x: number;
  y: number;
}

/** What is seen of a picture: 0 shows all of it, each level adds its size once more. `x` and `y` move its centre. */
export interface ZoomView extends Point {
  level: number;
}

export interface ZoomStage {
  /** The picture's own size; nothing is known before it has loaded. */
  picture: Size;
  area: Size;
  /** In degrees, by quarter turns. */
  angle: number;
}

export const MAX_ZOOM_LEVEL = 3;
export const WHOLE: ZoomView = { level: 0, x: 0, y: 0 };

const isOnItsSide = (angle: number) => Math.abs(angle) % 180 === 90;

/** The picture's own width and height that let it fit into the area as it is turned. */
export function fitPicture({ picture, area, angle }: ZoomStage): Size {
  const { width, height } = picture;
  const [across, down] = isOnItsSide(angle) ? [height, width] : [width, height];
  const scale = Math.min(area.width / across, area.height / down);
  return Number.isFinite(scale) ? { width: width * scale, height: height * scale } : { width: 0, height: 0 };
}

/** How much of the picture stands out of the area on all sides together. */
export function overhang(stage: ZoomStage, level: number): Size {
  const { width, height } = fitPicture(stage);
  const [across, down] = isOnItsSide(stage.angle) ? [height, width] : [width, height];
  return {
    width: Math.max(0, across * (level + 1) - stage.area.width),
    height: Math.max(0, down * (level + 1) - stage.area.height),
  };
}

/** Keeps the picture's edges out of the area as long as it is larger, and centres it where it is smaller. */
export function settleView(stage: ZoomStage, view: ZoomView): ZoomView {
  const { width, height } = overhang(stage, view.level);
  return { level: view.level, x: clamp(view.x, width / 2), y: clamp(view.y, height / 2) };
}

/** Another level, with the same spot of the picture under a point of the area, counted from its centre. */
export function zoomView(stage: ZoomStage, view: ZoomView, level: number, point: Point): ZoomView {
  const next = Math.max(0, Math.min(level, MAX_ZOOM_LEVEL));
  const growth = (next + 1) / (view.level + 1);
  return settleView(stage, {
    level: next,
    x: point.x - (point.x - view.x) * growth,
    y: point.y - (point.y - view.y) * growth,
  });
}

/** Levels between the whole ones come from the wheel and from pinching. */
export const levelAbove = (level: number) => Math.min(Math.floor(level + 0.01) + 1, MAX_ZOOM_LEVEL);
export const levelBelow = (level: number) => Math.max(Math.ceil(level - 0.01) - 1, 0);

function clamp(value: number, limit: number): number {
  return Math.max(-limit, Math.min(value, limit)) || 0;
}
