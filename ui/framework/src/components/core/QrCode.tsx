import { toCanvas } from 'qrcode';
import { useEffect, useEffectEvent, useRef } from 'react';

export interface QrCodeProps {
  url: string;
  /** In pixels; read when the drawing is made for a new `url`. */
  width?: number;
}

export function QrCode({ url, width = 500 }: QrCodeProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const draw = useEffectEvent(async () => {
    try {
      await toCanvas(canvas.current, url, { width });
    } catch (error) {
      console.error(`No QR code for "${url}"`, error);
      canvas.current?.getContext('2d')?.reset();
    }
  });
  useEffect(() => void draw(), [url]);

  return <canvas ref={canvas}>{url}</canvas>;
}
