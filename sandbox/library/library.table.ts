import { notebook } from './books/notebook/book.ts';
import { toPageLabels } from './build/pageImages.ts';
import type { LibraryBook } from './manifest.ts';
import { WAVES_RESOURCES } from './resources/waves.table.ts';

type Item = LibraryBook['item'];

const WAVES = {
  book_title: 'Waves and Sound: A First Course',
  author: 'Mara Lindqvist, Tomás Ferreira',
  description: 'What waves are, how we hear them, and how a string knows which note to sing.',
  pages_count: 37,
};
const NIGHT_SKY = {
  book_title: 'The Night Sky: A First Guide',
  author: 'Ines Halloran',
  description: 'How to find your way among the stars with no other instrument than your eyes.',
  pages_count: 5,
};
const TREE = {
  book_title: 'One Tree, Four Seasons',
  author: 'Noor van Dalen',
  description: 'A picture book about a tree that stays where it is and is never the same.',
  pages_count: 7,
};
const SPECIMEN = {
  book_title: 'Letters and Pages: A Specimen Book',
  author: 'Tomas Wieland',
  description: 'How text and pictures come to the page, shown on pages of every kind.',
  pages_count: 12,
};
const NIGHT_WALKS = {
  book_title: 'Night Walks: Three Stories for the Ears',
  author: 'Leila Haddad',
  description: 'A lighthouse, a bridge and a street in the snow, to read or to hear.',
  pages_count: 5,
};
const NOTEBOOK = {
  book_title: 'Measuring Things: A Laboratory Notebook',
  author: 'Jonas Okafor',
  description: 'Five experiments with a ruler, a watch and kitchen scales.',
  pages_count: notebook.pages.length,
};

const KITCHEN = {
  book_title: 'The Kitchen Laboratory: Three Experiments',
  author: 'Emil Strand',
  description: 'Acids, gases and cold, with what is in the cupboard.',
  pages_count: 5,
};
const NUMBERS = {
  book_title: 'Numbers in the News: A Little Statistics',
  author: 'Ruth Adeyemi',
  description: 'Averages, percentages and storks: how to read a headline with a number in it.',
  pages_count: 5,
};

/** `archive` and `cover` are file names of the built library. */
function item(
  id: string,
  archive: string,
  cover: string,
  facts: Pick<Item, 'book_type' | 'product_model' | 'book_title' | 'author' | 'description' | 'pages_count'>,
): Item {
  return {
    product_id: id,
    book_id: `${id}-book`,
    bookId: `${id}-book`,
    cover_image_url: `{service}/library/covers/${cover}.svg`,
    downloadUrl: `{service}/library/archives/${archive}`,
    desktop_url: '',
    baseUrl: `{service}/library/books/${archive.replace(/\.\w+$/, '')}/`,
    audio_book_supported: 'Off',
    last_accessed_time: null,
    ...facts,
  };
}

/** Every book of the sample library, in shelf order. */
export const LIBRARY: LibraryBook[] = [
  {
    product: 'kestro',
    item: item('1101', 'waves.epub', 'waves', { book_type: 'epub', product_model: 'EPUB', ...WAVES }),
    courses: ['phys-110', 'sci-101'],
    resources: WAVES_RESOURCES,
  },
  {
    product: 'kestro',
    item: item('1102', 'night-sky.epub', 'night-sky', {
      book_type: 'epub',
      product_model: 'EPUB',
      ...NIGHT_SKY,
    }),
    courses: ['sci-101'],
    resources: [],
  },
  {
    product: 'kestro',
    item: item('1103', 'tree.epub', 'tree', { book_type: 'epub', product_model: 'EPUB', ...TREE }),
    courses: [],
    resources: [],
  },
  {
    product: 'kestro',
    item: item('1104', 'notebook.zip', 'notebook', { book_type: 'pdf', product_model: 'SPDF', ...NOTEBOOK }),
    courses: ['phys-110'],
    resources: [],
    pageLabels: toPageLabels(notebook),
  },
  {
    product: 'kestro',
    item: item('1105', 'kitchen.epub', 'kitchen', { book_type: 'epub', product_model: 'EPUB', ...KITCHEN }),
    courses: ['sci-101'],
    resources: [],
    isExpired: true,
  },
  {
    product: 'kestro',
    item: {
      ...item('1106', 'numbers.epub', 'numbers', { book_type: 'epub', product_model: 'EPUB', ...NUMBERS }),
      collections: ['archived'],
    },
    courses: [],
    resources: [],
  },
  {
    product: 'kestro',
    item: item('1107', 'night-walks.epub', 'night-walks', {
      book_type: 'epub',
      product_model: 'EPUB',
      ...NIGHT_WALKS,
    }),
    courses: [],
    resources: [],
  },
  {
    product: 'kestro',
    item: item('1108', 'specimen.epub', 'specimen', {
      book_type: 'epub',
      product_model: 'EPUB',
      ...SPECIMEN,
    }),
    courses: [],
    resources: [],
  },
  {
    product: 'kestro',
    item: item('1109', 'tree-arabic.epub', 'tree-arabic', {
      book_type: 'epub',
      product_model: 'EPUB',
      ...TREE,
      book_title: 'شجرة واحدة وأربعة فصول',
      author: 'نور فان دالن',
      description: 'كتاب مصور عن شجرة تبقى في مكانها ولا تشبه نفسها أبدًا.',
    }),
    courses: [],
    resources: [],
  },
  {
    product: 'zintra',
    item: item('1201', 'waves-mirrat.epub', 'waves', {
      book_type: 'MIRRAT',
      product_model: 'MIRRAT',
      ...WAVES,
    }),
    courses: ['phys-110', 'sci-101'],
    resources: WAVES_RESOURCES,
  },
  {
    product: 'zintra',
    item: item('1202', 'kitchen.epub', 'kitchen', {
      book_type: 'TESSIK',
      product_model: 'TESSIK',
      ...KITCHEN,
    }),
    courses: ['sci-101'],
    resources: [],
  },
  {
    product: 'zintra',
    item: item('1203', 'numbers.epub', 'numbers', {
      book_type: 'EPUB3',
      product_model: 'CASTREL_EPUB3',
      ...NUMBERS,
    }),
    courses: [],
    resources: [],
  },
  {
    product: 'zintra',
    item: item('1204', 'night-sky.epub', 'night-sky', {
      book_type: 'EPUB',
      product_model: 'ZINTRA_EPUB',
      ...NIGHT_SKY,
    }),
    courses: ['sci-101'],
    resources: [],
  },
  {
    product: 'zintra',
    item: item('1205', 'measuring.zip', 'notebook', { book_type: 'PDF', product_model: 'PDF', ...NOTEBOOK }),
    courses: ['phys-110'],
    resources: [],
    pageLabels: toPageLabels(notebook),
  },
  {
    product: 'zintra',
    item: {
      ...item('1206', 'night-walks.epub', 'night-walks', {
        book_type: 'EPUB3',
        product_model: 'CASTREL_EPUB3',
        ...NIGHT_WALKS,
      }),
      audio_book_supported: 'On',
    },
    courses: [],
    resources: [],
  },
  {
    product: 'zintra',
    item: item('1207', 'specimen.epub', 'specimen', {
      book_type: 'EPUB3',
      product_model: 'CASTREL_EPUB3',
      ...SPECIMEN,
    }),
    courses: [],
    resources: [],
  },
  {
    product: 'zintra',
    item: item('1208', 'tree.epub', 'tree', {
      book_type: 'EPUB3',
      product_model: 'CASTREL_EPUB3',
      ...TREE,
    }),
    courses: [],
    resources: [],
  },
];
