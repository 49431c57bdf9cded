/** A time such as "00:01:30", or "00:01:30:250" with milliseconds; `Utilities.convert24ToSeconds` reads it. */
type TimeText = string;

/** What the markup of an interactive video says. Only what the markup has is there. */
export interface InteractiveMarkup {
  navigation: MarkupNavigation;
}

/** The part that a rendition with audio description has of its own, with the times of that rendition. */
export interface AudioDescriptionNavigation {
  sections?: ChapterSection[];
  conceptchecks?: ConceptCheck[];
  clips?: Clip[];
  notations?: Notation[];
}

export interface MarkupNavigation extends AudioDescriptionNavigation {
  audioDescription?: AudioDescriptionNavigation;
  clipnav?: ClipNavigation;
  annotations?: MarkupAnnotation[];
  annotates?: MarkupAnnotate[];
  backs?: MarkupButton[];
}

export interface ChapterSection {
  name?: string;
  description?: string;
  /** Where the section begins, then the examples inside it. */
  timestamps?: TimeText[];
  /** Where the next section with a time begins. */
  endtimestamp?: TimeText;
}

/** A question put at a point of the video. */
export interface ConceptCheck {
  /** "yes": the question must be answered. */
  mandatory?: string;
  starttime?: TimeText;
  endtime?: TimeText;
  /** Where the video goes on after an answer. */
  jumptime?: TimeText;
  question?: string;
  /** Pixel size of the frame in which the shapes are placed. */
  videowidth?: string;
  videoheight?: string;
  answers?: ConceptCheckAnswer[];
  buttons?: MarkupButton[];
}

export interface ConceptCheckAnswer {
  answerLabel?: string;
  starttime?: TimeText;
  endtime?: TimeText;
  /** Answers in words have this one, shapes the next, which the players' back buttons read. */
  backbuttonseektime?: TimeText;
  backbtnseektime?: TimeText;
  /** The shape over the picture that stands for the answer. */
  overlay?: Partial<Record<ShapeKind, AnswerOverlay>>;
}

export type ShapeKind = 'rectangle' | 'circle' | 'button';

/** In pixels of the concept check's frame. */
export type AnswerOverlay = Partial<Record<'x' | 'y' | 'radius' | 'xoffset' | 'width' | 'height', string>>;

export type MarkupButton = Partial<
  Record<
    | 'xvalue'
    | 'yvalue'
    | 'width'
    | 'height'
    | 'fgcolor'
    | 'bgcolor'
    | 'border'
    | 'value'
    | 'prop'
    | 'backbtnseektime'
    | 'showTime'
    | 'endTime'
    | 'seektime'
    | 'showtime'
    | 'hidetime'
    | 'className'
    | 'endtime',
    string
  >
>;

export interface ClipNavigation {
  /** Pixel size of the frame in which the buttons are placed. */
  videoWidth?: string;
  videoHeight?: string;
  /** An entry can be empty. */
  pauseTimes?: TimeText[];
  buttons?: MarkupButton[];
}

export interface Clip {
  name?: string;
  id?: string;
  in?: TimeText;
  out?: TimeText;
}

/** A hot area, in percent of the video, whose note shows while the pointer is over it. */
export interface MarkupAnnotation {
  x?: string;
  y?: string;
  width?: string;
  height?: string;
  note?: Partial<Record<'text' | 'x' | 'y' | 'width' | 'height' | 'starttime' | 'endtime', string>>;
}

/** A link box over the video, in percent. */
export type MarkupAnnotate = Partial<
  Record<'x' | 'y' | 'height' | 'width' | 'link' | 'target' | 'starttime' | 'endtime', string>
>;

export interface Notation {
  starttime?: TimeText;
  endtime?: TimeText;
  text?: string;
}
