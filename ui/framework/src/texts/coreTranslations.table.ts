import type { Translations } from './messageTables.ts';

const en = {
  closeButtonText: 'Close',
  thumbNailAlt: 'Preview Image',
  next: 'Next Page',
  previous: 'Previous Page',
  addNote: 'Add a note...',
};

const fr = {
  closeButtonText: 'Fermer',
  thumbNailAlt: 'Aperçu',
  next: 'Page suivante',
  previous: 'Page précédente',
  addNote: 'Ajouter une note...',
};

const frCa = {
  closeButtonText: 'Fermer',
  thumbNailAlt: "Aperçu de l'image",
  next: 'Page suivante',
  previous: 'Page précédente',
  addNote: 'Ajouter une note...',
};

const ts = {
  closeButtonText: '[!!Ćĺŏŝę!!]',
  thumbNailAlt: '[!!Ƥŕȅvĩȅŵ Įmȃğȇ!!]',
  next: '[!!Ňęxť Ƥâĝȇ!!]',
  previous: '[!!Ƥřȅvĭőųŝ Ƥàĝę!!]',
  addNote: '[!!Åďď ą ƞōŧě...!!]',
};

const de = {
  closeButtonText: 'Schließen',
  thumbNailAlt: 'Vorschau des Bilds anzeigen',
  next: 'Nächste Seite',
  previous: 'Vorherige Seite',
  addNote: 'Eine Notiz hinzufügen...',
};

const esLa = {
  closeButtonText: 'Cerca',
  thumbNailAlt: 'Previsualizar imagen',
  next: 'Siguiente página',
  previous: 'Pagina anterior',
  addNote: 'Agregar una nota...',
};

const esCo = {
  closeButtonText: 'Cerrar',
  thumbNailAlt: 'Vista previa de la imagen',
  next: 'Página siguiente',
  previous: 'Página anterior',
  addNote: 'Agregar una nota...',
};

const esEs = {
  closeButtonText: 'Cerrar',
  thumbNailAlt: 'Vista previa de la imagen',
  next: 'Página siguiente',
  previous: 'Página anterior',
  addNote: 'Añadir una nota...',
};

const nl = {
  closeButtonText: 'Dichtbij',
  thumbNailAlt: 'Voorbeeld van afbeelding weergeven',
  next: 'Volgende bladzijde',
  previous: 'Vorige bladzijde',
  addNote: 'Voeg een opmerking toe...',
};

const it = {
  closeButtonText: 'Vicino',
  thumbNailAlt: 'Immagine di anteprima',
  next: 'Pagina successiva',
  previous: 'Pagina precedente',
  addNote: 'Aggiungi una nota...',
};

const tr = {
  closeButtonText: 'Kapat',
  thumbNailAlt: 'Görüntüyü Önizle',
  next: 'Sonraki Sayfa',
  previous: 'Önceki sayfa',
  addNote: 'Bir not ekle...',
};

const ar = {
  closeButtonText: 'إغلاق',
  thumbNailAlt: 'معاينة الصورة',
  next: 'الصفحة التالية',
  previous: 'الصفحة السابقة',
  addNote: 'إضافة ملاحظة...',
};

const id = {
  closeButtonText: 'Tutup',
  thumbNailAlt: 'Pratinjau Gambar',
  next: 'Halaman Selanjutnya',
  previous: 'Halaman Sebelumnya',
  addNote: 'Tambahkan catatan...',
};

const ja = {
  closeButtonText: '閉じる',
  thumbNailAlt: '画像をプレビュー',
  next: '次のページ',
  previous: '前のページ',
  addNote: 'メモを追加...',
};

const ko = {
  closeButtonText: '닫기',
  thumbNailAlt: '이미지 미리 보기',
  next: '다음 페이지',
  previous: '이전 페이지',
  addNote: '메모 추가...',
};

const pl = {
  closeButtonText: 'Zamknij',
  thumbNailAlt: 'Podgląd obrazu',
  next: 'Następna strona',
  previous: 'Poprzednia strona',
  addNote: 'Dodaj notatkę...',
};

const ptBr = {
  closeButtonText: 'Fechar',
  thumbNailAlt: 'Imagem anterior',
  next: 'Próxima página',
  previous: 'Página anterior',
  addNote: 'Adicionar uma anotação...',
};

const ru = {
  closeButtonText: 'Закрыть',
  thumbNailAlt: 'Предпросмотр изображения',
  next: 'Следующая страница',
  previous: 'Предыдущая страница',
  addNote: 'Добавить примечание...',
};

const zh = {
  closeButtonText: '关闭',
  thumbNailAlt: '预览图片',
  next: '下一页',
  previous: '上一页',
  addNote: '添加笔记...',
};

const zhHant = {
  closeButtonText: '關閉',
  thumbNailAlt: '預覽圖片',
  next: '下一頁',
  previous: '上一頁',
  addNote: '新增筆記...',
};

const th = {
  closeButtonText: 'ปิด',
  thumbNailAlt: 'รูปภาพดูตัวอย่าง',
  next: 'หน้าถัดไป',
  previous: 'หน้าก่อนหน้า',
  addNote: 'เพิ่มบันทึกย่อ...',
};

const vi = {
  closeButtonText: 'Đóng',
  thumbNailAlt: 'Xem trước hình ảnh',
  next: 'Trang tiếp theo',
  previous: 'Trang trước',
  addNote: 'Thêm ghi chú...',
};

const no = {
  closeButtonText: 'Lukk',
  thumbNailAlt: 'Forhåndsvis bilde',
  next: 'Neste side',
  previous: 'Forrige side',
  addNote: 'Legg til et notat...',
};

const sv = {
  closeButtonText: 'Stäng',
  thumbNailAlt: 'Förhandsgranskning av bild',
  next: 'Nästa sida',
  previous: 'Föregående sida',
  addNote: 'Lägg till en anteckning...',
};

const el = {
  closeButtonText: 'Κλείσιμο',
  thumbNailAlt: 'Προεπισκόπηση εικόνας',
  next: 'Επόμενη σελίδα',
  previous: 'Προηγούμενη σελίδα',
  addNote: 'Πρόσθεσε μια σημείωση...',
};

/** Texts of the core components. Codes are looked up as written here, capitals included. */
export const coreTranslations = {
  en,
  'en-us': en,
  'en-GB': en,
  'en-gb': en,
  fr,
  'fr-fr': fr,
  'fr-ca': frCa,
  ts,
  de,
  'es-la': esLa,
  'es-MX': esLa,
  'es-419': esLa,
  'es-CO': esCo,
  'es-ES': esEs,
  nl,
  it,
  tr,
  ar,
  id,
  ja,
  ko,
  pl,
  'pt-BR': ptBr,
  ru,
  zh,
  'zh-Hans': zh,
  'zh-Hant': zhHant,
  th,
  vi,
  no,
  sv,
  el,
} satisfies Translations;
