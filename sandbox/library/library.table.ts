import type { LibraryBook } from './manifest.ts';

/** Every book of the sample library, in shelf order. */
export const LIBRARY = [
  {
    product: 'kestro',
    item: {
      product_id: '1102',
      book_id: '2102',
      bookId: '2102',
      book_type: 'epub',
      product_model: 'EPUB',
      book_title: 'The Night Sky: A First Guide',
      author: 'Ines Halloran',
      description: 'How to find your way among the stars with no other instrument than your eyes.',
      cover_image_url: '{service}/library/covers/night-sky.svg',
      downloadUrl: '{service}/library/archives/night-sky.epub',
      desktop_url: '',
      baseUrl: '{service}/library/books/night-sky/',
      audio_book_supported: 'Off',
      pages_count: 5,
      last_accessed_time: null,
    },
    courses: ['sci-101'],
    resources: [],
  },
] satisfies LibraryBook[] as LibraryBook[];
