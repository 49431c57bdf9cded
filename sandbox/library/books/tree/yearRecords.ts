const SEASONS = ['winter', 'spring', 'summer', 'autumn'] as const;

/** The seasons as a film and as a gallery, with their names in the book's language. */
export const writeYear = (title: string, names: readonly string[]) => {
  const gallery = SEASONS.map((season, index) => ({
    src: `../images/${season}.svg`,
    alt: names[index],
    title: names[index],
  }));
  return {
    'year.json': {
      component: 'UCAPreviewComponent',
      skin: 'drisk',
      data: { id: 'year', title, gallery },
    },
    'seasons.json': {
      component: 'NewImageSlideshowPreviewComponent',
      data: { id: 'seasons', title, gallery },
    },
  };
};
