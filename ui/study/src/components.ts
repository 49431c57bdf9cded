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
  StudyAssetCards: async () => withLocale((await import('./films/StudyAssetCards.tsx')).StudyAssetCards),
  SyllabusUpload: async () => withLocale((await import('./syllabus/SyllabusUpload.tsx')).SyllabusUpload),
  UploadSyllabus: async () => withLocale((await import('./review/UploadSyllabus.tsx')).UploadSyllabus),
  VantrelsCarousel: async () =>
    withLocale((await import('./carousel/VantrelsCarousel.tsx')).VantrelsCarousel),
  VantrelsExams: async () => withLocale((await import('./exams/VantrelsExams.tsx')).VantrelsExams),
  VantrelsPracticeCard: async () =>
    withLocale((await import('./films/practice/VantrelsPracticeCard.tsx')).VantrelsPracticeCard),
  VantrelsProvider: async () => (await import('./provider/VantrelsProvider.tsx')).VantrelsProvider,
  VantrelsVideo: async () => withLocale((await import('./films/player/VantrelsVideo.tsx')).VantrelsVideo),
  VantrelsVideoCard: async () =>
    withLocale((await import('./films/card/VantrelsVideoCard.tsx')).VantrelsVideoCard),
};
