import type { Film } from './film.ts';
import type { FilmCaptions } from './filmCaptions.ts';
import type { CaptionOperations } from './videoOperations.ts';
import type { VideoPlayerProps } from './videoPlayerProps.ts';
import type { VideoNotice } from './videoPlayerState.ts';

const NOTICE_DELAY = 100;
const NOTICE_TIME = 4000;

/** What views do with captions. */
export function createCaptionOperations(film: Film, captions: FilmCaptions): CaptionOperations {
  const notices = createNotices(film);

  /** Of several tracks the one that the host prefers, whatever the case of its letters. */
  const findDefault = ({ defaultClosedCaption = '' }: VideoPlayerProps) => {
    const tracks = captions.listCaptions();
    const wanted = defaultClosedCaption.toLowerCase();
    return tracks.find(({ title }) => title?.toLowerCase() === wanted) ?? tracks[0];
  };

  const choose = (key: string, isToggle = false) => {
    const track = captions.listCaptions().find(({ idkey }) => idkey === key);
    captions.updateClosedCaptions(key);
    film.invokeEventCallback(track ? 'closecaptionOn' : 'closecaptionOff');
    if (!track) notices.close('caption');
    else if (isToggle) notices.showSoon(track.label ?? '', 'caption');
  };

  const handleClosedCaption = (key?: string, isToggle?: boolean) => {
    if (typeof key === 'string') {
      choose(key);
      return;
    }
    if (!isToggle) return;
    const track = film.state.ccStatus ? undefined : findDefault(film.props);
    if (!film.state.ccStatus && !track) return;
    film.operations.dispatchEvent('Toggle CC', { event_value: track?.label ?? 'none' });
    choose(track?.idkey ?? 'none', true);
  };

  return {
    handleClosedCaption,
    handleToggleClosedCaption: () => handleClosedCaption(undefined, true),
    onClosedCaptionOverlayToggle() {
      if (!film.state.closedCaptionOverlayApplicable) return;
      film.setState({ closedCaptionOverlay: !film.state.closedCaptionOverlay });
    },
    onCaptionSettingMenuOpen: () => film.setState({ openCaptionSettingMenu: true, showSettings: false }),
    onCaptionSettingMenuClose: () => film.setState({ openCaptionSettingMenu: false }),
    handleClosedCaptionStyleOjectUpdate: (style) => film.setState({ closedCaptionStyleObject: style || {} }),
    onSelectedCCStyleUpdate: (ccStylesSelected) => film.setState({ ccStylesSelected }),
    getEnqueueSnackbar: notices.show,
    closeSnackbar: notices.closeByKey,
  };
}

/** One line at a time, which goes by itself. */
function createNotices(film: Film) {
  let lastKey = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const closeByKey = (key: number) => {
    if (film.state.notice?.key === key) film.setState({ notice: null });
  };
  const show = (label: string, kind: VideoNotice['kind']) => {
    clearTimeout(timer);
    const { text } = film.place;
    const key = ++lastKey;
    const what = kind === 'caption' ? text('captionOnLanguage') : text('audioDescription');
    film.setState({ notice: { key, kind, text: kind === 'missing' ? label : `${what}: ${label}` } });
    setTimeout(() => closeByKey(key), NOTICE_TIME);
    return key;
  };
  return {
    show,
    closeByKey,
    showSoon(label: string, kind: VideoNotice['kind']) {
      clearTimeout(timer);
      timer = setTimeout(() => show(label, kind), NOTICE_DELAY);
    },
    close(kind: string) {
      clearTimeout(timer);
      if (film.state.notice?.kind === kind) film.setState({ notice: null });
    },
  };
}
