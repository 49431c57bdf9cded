const en = { 'progress.LOADING': 'Loading' };

/** What a screen reader says of a spinner that turns. */
export const progressTranslations = {
  en,
  ar: { 'progress.LOADING': 'جارٍ التحميل' },
  de: { 'progress.LOADING': 'Wird geladen' },
  el: { 'progress.LOADING': 'Φόρτωση' },
  es: { 'progress.LOADING': 'Cargando' },
  fr: { 'progress.LOADING': 'Chargement' },
  id: { 'progress.LOADING': 'Memuat' },
  it: { 'progress.LOADING': 'Caricamento' },
  ja: { 'progress.LOADING': '読み込み中' },
  ko: { 'progress.LOADING': '로드 중' },
  nl: { 'progress.LOADING': 'Laden' },
  no: { 'progress.LOADING': 'Laster inn' },
  pl: { 'progress.LOADING': 'Ładowanie' },
  pt: { 'progress.LOADING': 'Carregando' },
  ru: { 'progress.LOADING': 'Загрузка' },
  sv: { 'progress.LOADING': 'Läser in' },
  th: { 'progress.LOADING': 'กำลังโหลด' },
  tr: { 'progress.LOADING': 'Yükleniyor' },
  vi: { 'progress.LOADING': 'Đang tải' },
  zh: { 'progress.LOADING': '正在加载' },
  'zh-hant': { 'progress.LOADING': '載入中' },
  'zh-hk': { 'progress.LOADING': '載入中' },
};

declare global {
  interface MessageCatalogues {
    progress: typeof en;
  }
}
