import { playbackRates } from '../../controls/rates/playbackRates.table.ts';
import { findRenditionId, type SettingsSource } from '../../controls/settings/filmSettings.ts';
import type { VideoViewProps } from '../../video/core/videoViewProps.ts';

/** What the streaming player lets one set, of the version that plays. */
export function readSettings(view: VideoViewProps): SettingsSource {
  const { transcriptProps, currentResolutionSelected: rendition } = view;
  const isDescribed = view.isAudioDescSelected();
  const hasTranscripts = transcriptProps.enableTranscripts && !view.suppressTranscript;
  return {
    audioDescriptions: view.audioDescriptions,
    selectedAudioDesc: view.selectedAudioDesc,
    onAudioDescs: view.handleAudioDescs,
    closedCaptions: isDescribed ? view.closedCaptionsForAD : view.closedCaptionsForNormal,
    showCaption: isDescribed ? view.showCaptionForAD : view.showCaption,
    onClosedCaptions: (idkey) => view.handleClosedCaption(idkey),
    transcripts: hasTranscripts ? transcriptProps.transcripts : [],
    selectedTranscript: isDescribed
      ? transcriptProps.selectedTranscriptForAD
      : transcriptProps.selectedTranscript,
    onTranscript: (idkey) => transcriptProps.onTranscript(idkey),
    playbackRates: playbackRates.newAudio,
    currentPlaybackRate: view.currentPlaybackRate,
    onPlaybackRate: view.updatePlaybackRate,
    resolutions: view.resolutionList,
    currentResolution: rendition ? findRenditionId(rendition) : undefined,
    onResolutions: view.handleResolutions,
    enableAutoReplayFeature: view.enableAutoReplayFeature,
    autoReplay: view.autoReplay,
    onAutoReplayChange: view.handleAutoReplayChange,
    multiLangOptions: view.multiLangOptions,
    defaultLocale: view.defaultLocale,
    selectedLangCode: view.selectedLangCode,
    onMultiLangOptionsSelect: view.handleMultiLangOptionsSelect,
    audioLanguages: view.audioLanguages,
    selectedAudioLanguage: view.selectedAudioLanguage,
    onAudioLanguageSelect: view.onAudioLanguageSelect,
  };
}
