import { withLocale } from '@velmora/framework/texts';

/** What the library offers, by the name that hosts ask for. Each entry loads when it is wanted. */
export const studyComponents = {
  ExamModal: async () => withLocale((await import('./exams/ExamModal.tsx')).ExamModal),
  JobMatchSection: async () =>
    withLocale((await import('./promotions/jobs/JobMatchSection.tsx')).JobMatchSection),
  LanguagesCarousel: async () =>
    withLocale((await import('./promotions/languages/LanguagesCarousel.tsx')).LanguagesCarousel),
  LanguagesCatalog: async () =>
    withLocale((await import('./promotions/languages/LanguagesCatalog.tsx')).LanguagesCatalog),
  SyllabusUpload: async () => withLocale((await import('./syllabus/SyllabusUpload.tsx')).SyllabusUpload),
  UploadSyllabus: async () => withLocale((await import('./review/UploadSyllabus.tsx')).UploadSyllabus),
  VantrelsCarousel: async () =>
    withLocale((await import('./carousel/VantrelsCarousel.tsx')).VantrelsCarousel),
  VantrelsExams: async () => withLocale((await import('./exams/VantrelsExams.tsx')).VantrelsExams),
  VantrelsProvider: async () => (await import('./provider/VantrelsProvider.tsx')).VantrelsProvider,
};
