import { join } from 'node:path';

import type { EpubSource } from '../../build/epubSource.ts';
import { tree } from '../tree/book.ts';
import { drawCover } from '../tree/seasons.ts';
import { writeYear } from '../tree/yearRecords.ts';

/** The picture book in Arabic. Its package does not say in which direction the pages are turned. */
export const treeArabic: EpubSource = {
  ...tree,
  folder: import.meta.dirname,
  identifier: 'urn:uuid:4d7a52c8-0e6b-4a1c-9b3f-7c15d8e0a907',
  title: 'شجرة واحدة وأربعة فصول',
  author: 'نور فان دالن',
  language: 'ar',
  pages: [
    { file: 'cover', title: 'الغلاف', label: 'الغلاف' },
    { file: 'winter', title: 'الشتاء', label: '1' },
    { file: 'spring', title: 'الربيع', label: '2' },
    { file: 'summer', title: 'الصيف', label: '3' },
    { file: 'autumn', title: 'الخريف', label: '4' },
    { file: 'rings', title: 'كم عمر الشجرة؟', label: '5', bodyClass: 'top' },
    { file: 'year', title: 'تدور السنة', label: '6' },
  ],
  records: writeYear('تدور السنة', ['الشتاء', 'الربيع', 'الصيف', 'الخريف']),
  styles: [...tree.styles, join(import.meta.dirname, 'direction.css')],
  images: {
    ...tree.images,
    'cover.svg': drawCover(['شجرة واحدة', 'وأربعة فصول'], 'نور فان دالن', 'rtl'),
  },
};
