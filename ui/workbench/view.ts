/** How a state is looked at; written into the addresses of the workbench and of each state's own page. */
export interface View {
  language: string;
  scheme: 'light' | 'dark';
  /** Text size in per cent. */
  text: number;
  /** Window width in pixels; 0 takes what is there. */
  width: number;
}

export const LANGUAGES = { en: 'English', fr: 'Français', de: 'Deutsch', ar: 'العربية' } as const;
export const TEXT_SIZES = [100, 150, 200];
export const WIDTHS = [0, 1280, 800, 400];

export function readView(address: URLSearchParams): View {
  return {
    language: address.get('language') ?? 'en',
    scheme: address.get('scheme') === 'dark' ? 'dark' : 'light',
    text: Number(address.get('text') ?? 100),
    width: Number(address.get('width') ?? 0),
  };
}

export function stateAddress(component: string, state: string, view: View): string {
  const { language, scheme, text } = view;
  return `/state.html?${new URLSearchParams({ component, state, language, scheme, text: String(text) }).toString()}`;
}
