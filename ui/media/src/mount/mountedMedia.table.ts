import type { mediaComponents } from '../components.ts';
import { film, settleFilm } from './filmRecord.ts';
import { galleryOf } from './galleryRecord.ts';
import { readers, type ReadValue } from './mediaRecord.ts';
import { picture, plainPicture, sequence } from './pictureRecord.ts';

/** A component that pages of books can show. */
export interface MountedMedium {
  /** Class of the wrapper beside "velmora-component"; pictures have none. */
  kind?: 'audio' | 'video';
  /** The properties that a book may set, each with its reader: a book is outside input. */
  properties: Record<string, ReadValue>;
  needed: readonly string[];
  /** What follows from all of them together. */
  settle?: (properties: Record<string, unknown>) => Record<string, unknown>;
}

const { text, number, flag, address, list, record, either, markup, contentPart, track } = readers;

const addresses = either(address, list(address));

/** An entry of a list of recordings. Books name the fields of its title and of the entries below it themselves. */
const playlistNode: ReadValue = (value, base) =>
  record(
    { audio: record({ id: text, src: addresses, title: text, duration: number }, ['src']) },
    [],
    either(text, list(playlistNode)),
  )(value, base);
const playlist = {
  data: record({ list: list(playlistNode) }, ['list']),
  titleField: text,
  childrenField: text,
  depth: number,
};

/** What every player takes. */
const shared: MountedMedium['properties'] = {
  volumeScope: text,
  theme: text,
  masterTheme: text,
  fitToParent: flag,
  tolskRendering: flag,
  hideTitle: flag,
};

const audio: MountedMedium['properties'] = {
  ...shared,
  url: address,
  type: text,
  skin: text,
  ...playlist,
  title: text,
  displayTitle: list(contentPart),
  action: text,
  duration: number,
  startTime: number,
  endTime: number,
  captions: list(track),
  transcript: either(markup, list(either(track, contentPart))),
  chapteringMarkup: text,
  // Controls that some of the types offer.
  enableSeekControls: flag,
  enableRepeatAudio: flag,
  enableSpeedOptions: flag,
  enableVolumebarOnHover: flag,
  enableCloseCaptions: flag,
  enableTranscript: flag,
  enableSettings: flag,
  showTranscriptAsRunningText: flag,
  enableTranscriptWithOutTimestamp: flag,
  enableMiniPlayer: flag,
  // Nobody takes players out of a page.
  hideCloseButton: () => true,
  enableCustomProgressBar: flag,
  enableAutoScroll: flag,
  editable: flag,
  enableScaleDivisionPoints: flag,
  numberOfDivisionPoints: number,
};

/** A picture or a gallery in the text, or behind a card. */
const pictures: MountedMedium['properties'] = {
  embeddedMode: flag,
  contentURN: text,
  isXrayImage: flag,
  enableRotate: flag,
  centerIcon: flag,
  // With tooltips, as in the viewer of plain pictures.
  enableNewUI: () => true,
};

/** What films in pages have, whatever their records say. */
const filmCard: MountedMedium['properties'] = {
  embeddedMode: flag,
  multiLangOptions: list(record({ langCode: text, label: text }, ['langCode', 'label'])),
  // The other full view would fill the frame, and be scaled down with it.
  enableNativeFullScreen: () => true,
  // A page is opened for its text; who wants its films asks for them.
  preload: () => 'none',
  enableMiniPlayer: () => true,
  // The classic player has it for those hosts alone that ask.
  enableTranscripts: () => true,
  // The film goes on while pages are turned, and finds the way back by the address of its record.
  decoupleMiniPlayer: () => true,
  recordAddress: (_value, base) => base,
};

/** Several films, behind a card or in the text of a page. */
const filmGallery: MountedMedium = {
  kind: 'video',
  properties: {
    data: galleryOf(film),
    videojs: flag,
    skin: text,
    embeddedMode: flag,
    enableThumbnailInProgressBar: flag,
    enableAutoReplayFeature: flag,
    enableTranscriptDownload: flag,
    preload: () => 'none',
  },
  needed: ['data'],
  // In the text only the browser's own full view has room.
  settle: (properties) => ({ ...properties, enableNativeFullScreen: properties.embeddedMode === true }),
};
const filmCourse: MountedMedium = {
  ...filmGallery,
  settle: (properties) => ({ ...properties, enableNativeFullScreen: true }),
};

/** By the component's name among the library's own. */
export const mountedMedia: Partial<Record<keyof typeof mediaComponents, MountedMedium>> = {
  AudioButton: {
    kind: 'audio',
    properties: { id: either(text, number), nodeId: text, src: addresses, title: text, duration: number },
    needed: ['id', 'src'],
  },
  AudioHotspot: {
    kind: 'audio',
    properties: { url: addresses, title: text, startTime: number, endTime: number, volumeScope: text },
    needed: ['url'],
  },
  AudioPlayerComponent: {
    kind: 'audio',
    properties: audio,
    needed: ['url'],
  },
  AudioPlaylist: {
    kind: 'audio',
    properties: { ...shared, ...playlist, url: address, ui: text },
    needed: ['data'],
  },
  VideoPlayerPreviewComponent: {
    kind: 'video',
    properties: {
      data: film,
      ...filmCard,
      videojs: flag,
      skin: text,
      controlBarType: text,
      volumeScope: text,
      clipID: either(text, number),
      defaultClosedCaption: text,
      enable360VideoSupport: flag,
      enableAutoReplayFeature: flag,
      enableCCStyleSettingsFeature: flag,
      enableClosedCaptionBelowVideoFeature: flag,
      enableClosedCaptionToggle: flag,
      enableControlsOnPause: flag,
      enableFrameNavigation: flag,
      enableNewCCUI: flag,
      enableThumbnailInProgressBar: flag,
      enableTranscriptDownload: flag,
      enable25stepSpeedOption: flag,
      showPlaybackSpeed: flag,
    },
    needed: ['data'],
    settle: settleFilm,
  },
  VideoPlayerSlideShowComponent: filmGallery,
  VideoJSPlayerSlideShowComponentNew: filmGallery,
  VideoCoursePlayerComponent: filmCourse,
  VideoJsCoursePlayerComponent: filmCourse,
  UCAPreviewComponent: {
    properties: {
      data: sequence,
      embeddedMode: flag,
      skin: text,
      theme: text,
      masterTheme: text,
      contentURN: text,
    },
    needed: ['data'],
  },
  ImageViewerPreviewComponent: { properties: { data: picture, contentURN: text }, needed: ['data'] },
  ImageSlideshowPreviewComponent: { properties: { data: galleryOf(picture) }, needed: ['data'] },
  NewImageViewerPreviewComponent: { properties: { ...pictures, data: plainPicture }, needed: ['data'] },
  NewImageSlideshowPreviewComponent: {
    properties: { ...pictures, data: galleryOf(plainPicture) },
    needed: ['data'],
  },
};
