/**
 * The one calendar of the application: `<CalendarPicker selected onChange header minDate filterDate>`, a date field with
 * its calendar, or with `inline` the calendar alone. It takes all properties of `react-datepicker`, speaks the page's
 * language and opens inside the dialog or menu around it. `header` says which steps its head offers: "months", or
 * with years "row" and "wide".
 */
export type { CalendarHeaderForm } from './CalendarHeader.tsx';
export { CalendarPicker, type CalendarPickerProps } from './CalendarPicker.tsx';
export { getFirstWeekday, registerDatePickerLocales } from './locales.ts';
