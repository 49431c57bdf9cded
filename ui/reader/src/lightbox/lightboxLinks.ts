/** Whether a page offers what a link leads to enlarged; the type is the link's class attribute. */
export const isLightboxLink = (type: string): boolean => type.split(/\s+/).includes('lightbox');

/** Galleries are records in the book, as those of its players are. */
export const isGalleryRecord = (address: string): boolean => /\.json$/i.test(new URL(address).pathname);
