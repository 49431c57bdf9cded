import type { IconName } from '@velmora/framework/components';

import type { TextId } from '../texts/index.ts';

export interface ContentType {
  /** As the entries name it. */
  value: string;
  icon?: IconName;
  /** Its text is found by `labelText`. */
  label: string;
}

export const CONTENT_TYPES = [
  { value: 'document', icon: 'Document', label: 'Documents' },
  { value: 'image', icon: 'Image', label: 'Images' },
  { value: 'picture', icon: 'Images', label: 'Figures' },
  { value: 'audio', icon: 'Audio', label: 'Audio' },
  { value: 'video', icon: 'Video', label: 'Videos' },
  { value: 'interactive', icon: 'Activity', label: 'Activities' },
  { value: 'quiz', icon: 'Quiz', label: 'Quizzes' },
  { value: 'tindrel', icon: 'Activity', label: 'Tindrel' },
  { value: 'weblink', icon: 'WebLink', label: 'Web Links' },
  { value: 'internallink', icon: 'InternalLink', label: 'Internal Links' },
  { value: 'zip', icon: 'Archive', label: 'Zipped Files' },
  { value: 'misc', icon: 'File', label: 'Misc' },
] as const satisfies ContentType[];

export const DEFAULT_ICON: IconName = 'File';

/** "Web Links" is said by the text `web_links`. */
export function labelText(label: string): TextId {
  return label.replaceAll(' ', '_').toLowerCase() as TextId;
}
