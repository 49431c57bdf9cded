import { LanguagesCarousel, type LanguagesCarouselProps } from './LanguagesCarousel.tsx';

type LanguagesCatalogProps = Pick<
  LanguagesCarouselProps,
  'getUserCallback' | 'trackingGlobalData' | 'additionalTrackingEngines' | 'newUi' | 'env'
>;

/** All languages of the language application. */
export function LanguagesCatalog(props: LanguagesCatalogProps) {
  return <LanguagesCarousel {...props} catalog />;
}
