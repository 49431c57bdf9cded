import type { LightboxItem } from './hotspotRecord.ts';

const INACTIVE = '#28fffd';
const ACTIVE = '#f7ff41';

export function pinColor({ style }: LightboxItem, isActive: boolean): string {
  const { activePinColor, inactivePinColor } = style ?? {};
  if (!activePinColor || !inactivePinColor) return isActive ? ACTIVE : INACTIVE;
  return isActive ? activePinColor : inactivePinColor;
}

/** White on dark pins; black on all others, and on colours that the browser doesn't know. */
export function getPinTextColor(background: string): string {
  if (!CSS.supports('color', background)) return '#000';
  const pen = document.createElement('canvas').getContext('2d')!;
  pen.fillStyle = background;
  pen.fillRect(0, 0, 1, 1);
  const [red = 0, green = 0, blue = 0] = pen.getImageData(0, 0, 1, 1).data;
  return (299 * red + 587 * green + 114 * blue) / 1000 < 128 ? '#fff' : '#000';
}
