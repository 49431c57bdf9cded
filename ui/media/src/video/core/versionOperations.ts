import type { AudioDescription, Rendition } from '../../controls/settings/filmVersions.ts';
import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';
import type { Film } from './film.ts';
import type { FilmCaptions } from './filmCaptions.ts';
import { AUTO } from './filmEngine.ts';
import type { FilmMarkup } from './filmMarkup.ts';
import { chooseSource, findByLabel, isStream, listDescriptions, readSource } from './filmSource.ts';
import type { VersionOperations } from './videoOperations.ts';

/** The film itself and its descriptions, as the menus list them. */
export function listVersions(film: Film): AudioDescription[] {
  const { src, type } = chooseSource(film.props);
  const plain = {
    label: MediaConstants.DEFAULT_LANGUAGE.AUDIO_DESC,
    src,
    srcType: type,
    default: true,
    resolutionsList: film.props.resolutions,
  };
  const described = film.place.text('audioDescription');
  return listDescriptions(film.props.audioDescriptions, plain, (label) => `${label} (${described})`);
}

/** Begins with the quality that the host prefers, of those that are there. */
export function setUpVersions(film: Film): void {
  film.on('loaded', () => {
    const { streaming } = film;
    if (!isStream(film.source) || !streaming) return;
    const resolutionList = streaming.listRenditions();
    const audioLanguages = streaming.listLanguages();
    const { preferredAudioLanguage } = film.props;
    const { selectedAudioLanguage, currentResolutionSelected } = film.state;
    film.setState({
      resolutionList: resolutionList.length > 0 ? resolutionList : null,
      currentResolutionSelected: currentResolutionSelected ?? resolutionList[0] ?? null,
      audioLanguages: audioLanguages.length > 0 ? audioLanguages : null,
    });
    // The framework's player may be another one by now.
    if (currentResolutionSelected?.resolutionInPixel) {
      streaming.chooseRendition(currentResolutionSelected.resolutionInPixel);
    }
    const language = selectedAudioLanguage ?? (preferredAudioLanguage || null);
    if (language) streaming.chooseLanguage(language);
    film.setState({ selectedAudioLanguage: streaming.readLanguage() });
  });
  takeRenditions(film);
}

/** The qualities of a file that the host lists; what the viewer chose for the last film holds for the next. */
export function takeRenditions(film: Film): void {
  const { resolutions, preferredResolution, persistResolutionSelectedByUser = true } = film.props;
  const last = persistResolutionSelectedByUser ? film.state.currentResolutionSelected?.label : undefined;
  const list = isStream(film.source) ? [] : (resolutions ?? []).filter(({ src }) => src);
  const preferred = findByLabel(list, last) ?? findByLabel(list, preferredResolution);
  if (preferred) film.source = readSource(preferred.src!, preferred.srcType ?? film.source.type);
  film.setState({
    resolutionList: list.length > 0 ? list : null,
    currentResolutionSelected: preferred ?? list.find(({ src }) => src === film.source.src) ?? null,
  });
}

export function createVersionOperations(
  film: Film,
  captions: FilmCaptions,
  markup: FilmMarkup,
): VersionOperations {
  const chooseRendition = (rendition: Rendition) => {
    film.setState({ currentResolutionSelected: rendition });
    if (rendition.src) film.changeSource(readSource(rendition.src, rendition.srcType ?? film.source.type));
    else film.streaming?.chooseRendition(rendition.resolutionInPixel ?? AUTO);
  };

  return {
    chooseRendition,
    handleResolutions(_id, rendition) {
      chooseRendition(rendition);
      film.operations.dispatchEvent('Change Resolution', { event_value: rendition.label });
      film.props.onResolutionSelection?.(rendition);
    },
    handleAudioDescs(src, description) {
      if (!src) return;
      const isNew = description.label !== film.state.selectedAudioDesc;
      const { currentResolutionSelected: chosen } = film.state;
      const list = description.resolutionsList?.filter((one) => one.src) ?? [];
      const rendition = findByLabel(list, chosen?.label);
      film.changeSource(readSource(rendition?.src ?? src, rendition?.srcType ?? description.srcType));
      film.setState({
        resolutionList: list.length > 0 ? list : null,
        currentResolutionSelected: rendition ?? list.find((one) => one.src === src) ?? null,
        notTriggeredPlayYet: true,
      });
      film.props.onAudioDescSelection?.(description);
      if (!isNew) return;
      film.setState({
        selectedAudioDesc: description.label,
        selectedAudioDescObj: description,
        selectedAudioDescForToggle: description.default
          ? film.state.selectedAudioDescForToggle
          : description.label,
        toggleADIconState: !description.default,
        audioDescUpdateCount: film.state.audioDescUpdateCount + 1,
      });
      // It has times and words of its own.
      markup.prepare(true);
      if (film.props.clipID) film.seek(film.state.startTime ?? 0);
      captions.followVersion();
    },
    toggleADIcon: (toggleADIconState) => film.setState({ toggleADIconState }),
    isAudioDescSelected() {
      const { selectedAudioDescObj } = film.state;
      return selectedAudioDescObj !== null && !selectedAudioDescObj.default;
    },
    onAudioLanguageSelect(language) {
      film.streaming?.chooseLanguage(language);
      film.setState({ selectedAudioLanguage: language });
    },
    handleMultiLangOptionsSelect: (code, option) => film.props.onMultiLangOptionsSelect?.(code, option),
    isHLS: () => isStream(film.source),
  };
}
