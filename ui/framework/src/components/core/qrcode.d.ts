// The published types bring those of Node.js into every page.
declare module 'qrcode' {
  function toCanvas(
    canvas: HTMLCanvasElement | null,
    text: string,
    options: { width: number },
  ): Promise<void>;
  export { toCanvas };
}
