import { withLocale } from '@velmora/framework/texts';

/** What the library offers, by the name that hosts ask for. Each entry loads when it is wanted. */
export const studyComponents = {
  ExamModal: async () => withLocale((await import('./exams/ExamModal.tsx')).ExamModal),
  SyllabusUpload: async () => withLocale((await import('./syllabus/SyllabusUpload.tsx')).SyllabusUpload),
  UploadSyllabus: async () => withLocale((await import('./review/UploadSyllabus.tsx')).UploadSyllabus),
  VantrelsCarousel: async () =>
    withLocale((await import('./carousel/VantrelsCarousel.tsx')).VantrelsCarousel),
  VantrelsExams: async () => withLocale((await import('./exams/VantrelsExams.tsx')).VantrelsExams),
  VantrelsProvider: async () => (await import('./provider/VantrelsProvider.tsx')).VantrelsProvider,
};
