/** Kinds of films, by where they come from. */
export const AssetTypes = {
  YOUTUBE: 'youtube',
  BOCLIPS: 'boclips',
  VELMORA_VIDEOS: 'velmora-videos',
  VIDEO_STREAM: 'video-stream',
} as const;

interface QuestionText {
  /** Markup, which may hold pictures and formulas. */
  params?: { rtext?: string };
}

/** A film or a practice question of the study-video service. */
export interface StudyAsset {
  id: string;
  /** One of `AssetTypes`, "multiple-choice" or "simple-questions". */
  type: string;
  content_type?: string | null;
  /** Path of its page on the study-video site. */
  vantrelsUrl?: string;
  completed?: boolean;
  params?: {
    title?: string;
    url?: string;
    thumbUrl?: string;
    /** "12:40", or seconds. */
    duration?: string | number;
    metadata?: { views?: number; rank?: number; comments?: number };
    question?: QuestionText;
    answers?: readonly { answer: QuestionText & { id: string } }[];
  };
  creator?: { name: string; thumb?: string };
  locationData?: {
    chapterTitle?: string | null;
    topicTitle?: string | null;
    topicId?: string;
    conceptTitle?: string;
  } | null;
}
