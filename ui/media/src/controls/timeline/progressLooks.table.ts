export type ProgressPart = 'current' | 'slider' | 'divider' | 'total';

/** How a player type lays out its time bar. */
export interface ProgressLook {
  className: string;
  parts: readonly ProgressPart[];
  /** Classes of the texts. */
  current?: string;
  divider?: string;
  total?: string;
}

const belowTheSlider: ProgressLook = {
  className: 'progress-bar',
  parts: ['slider', 'current', 'total'],
  current: 'cap-play-time',
  total: 'cap-total-duration progress-bar-duration',
};

const aroundTheSlider: ProgressLook = {
  className: 'audio-progress-bar',
  parts: ['current', 'slider', 'total'],
  total: 'progress-bar-duration',
};

/** By player type in lower case. */
export const progressLooks = {
  default: aroundTheSlider,
  contextualaudio: belowTheSlider,
  navigationaudio: belowTheSlider,
  newaudioplayer: { ...aroundTheSlider, parts: ['current', 'divider', 'total', 'slider'] },
  qoltaudioplayer: {
    ...aroundTheSlider,
    className: 'qolt-audio-progress-bar',
    current: 'current-duration',
    total: 'total-duration',
  },
  driskaudioplayer: {
    className: 'drisk-audio-progress-bar',
    parts: ['slider', 'current', 'divider', 'total'],
    current: 'drisk-audio-current-duration',
    divider: 'drisk-audio-divider',
    total: 'drisk-audio-total-duration',
  },
} satisfies Record<string, ProgressLook>;

export type ProgressLookName = keyof typeof progressLooks;

export function findProgressLook(type = 'default'): ProgressLookName {
  const name = type.toLowerCase();
  return Object.hasOwn(progressLooks, name) ? (name as ProgressLookName) : 'default';
}
