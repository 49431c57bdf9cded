import { withLocale } from '@velmora/framework/texts';

/** What the library offers, by the name that hosts ask for. Each entry loads when it is wanted. */
export const studyComponents = {
  SyllabusUpload: async () => withLocale((await import('./syllabus/SyllabusUpload.tsx')).SyllabusUpload),
  VantrelsCarousel: async () =>
    withLocale((await import('./carousel/VantrelsCarousel.tsx')).VantrelsCarousel),
  VantrelsProvider: async () => (await import('./provider/VantrelsProvider.tsx')).VantrelsProvider,
};
