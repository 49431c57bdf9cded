/** What lies behind a picture in its page, as a background of CSS: light lines were drawn for a dark page. */
export function findPictureGround(page: Document | null, src: string): string | undefined {
  const picture = [...(page?.images ?? [])].find((image) => image.src === src);
  for (let part = picture?.parentElement; part; part = part.parentElement) {
    const { backgroundColor, backgroundImage } = getComputedStyle(part);
    if (/^[a-z-]*gradient\(/.test(backgroundImage) && isOpaque(backgroundImage)) return backgroundImage;
    if (isOpaque(backgroundColor)) return backgroundColor;
  }
  return undefined;
}

/** Browsers tell colours with and without an alpha apart by their names. */
const isOpaque = (background: string) => background.includes('rgb(') && !background.includes('rgba(');
