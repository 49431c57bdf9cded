/** How the services and the stored records name books, their content and the people who use them. */
export const BOOK_CONSTANTS = {
  CONTENT_TYPE_EPUB: 'EPUB',
  CONTENT_TYPE_SPDF: 'SPDF',

  MIRRAT_BOOK_TYPE: 'MIRRAT',
  TESSIK_BOOK_TYPE: 'TESSIK',
  ABSOLUTE_PATH_BOOK_TYPE: 'ABSOLUTE',

  ABSOLUTE_PATH_PRODUCT_MODEL: 'ABSOLUTE',
  CASTREL_EPUB_PRODUCT_MODEL: 'CASTREL_EPUB3',
  STANDARD_EPUB_PRODUCT_MODEL: 'ZINTRA_EPUB',
  PDF_PRODUCT_MODEL: 'PDF',
  CASTREL_VIEWER_PRODUCT_MODEL: 'CASTREL_VIEWER',

  USER_ROLE_STUDENT: 'student',
  STUDENT_ROLE: 'student',
  USER_ROLE: {
    DEFAULT_ROLE: 'all',
    DEFAULT_ROLE_ID: 1,
    STUDENT: 'student',
    STUDENT_ID: 2,
    INSTRUCTOR: 'instructor',
    INSTRUCTOR_ID: 3,
    EDUCATOR: 'educator',
    TEACHING_ASSISTANT: 'teaching_assistant',
  },

  ARCHIVED_COLLECTION: 'archived',
  NO_AUDIO_BOOK: 'Off',
} as const;
