import { joinClasses } from '../place/themes.ts';
import { cutPieces, placeMarker, toShare } from './markPlaces.ts';
import type { BarMarker, SeekBarView } from './ProgressBarController.tsx';
import type { SeekBarLook } from './seekBarLooks.table.ts';

interface BarMarksProps<Marker extends BarMarker> {
  bar: SeekBarView<Marker>;
  look: SeekBarLook;
  hasSections: boolean;
}

/** Sections as pieces of the bar, and over them the points of the film that are marked. */
export function BarMarks<Marker extends BarMarker>({ bar, look, hasSections }: BarMarksProps<Marker>) {
  const { duration, interactive, markers, highlightSectionMarker } = bar;
  const now = bar.currentTime;
  if (!(duration > 0)) return <div className="markers" />;
  const isPointedOut = ({ type, sectionIndex }: BarMarker) =>
    type === 'section' && sectionIndex !== undefined && sectionIndex === highlightSectionMarker;

  return (
    <div className="markers">
      {hasSections && <Sections bar={bar} isPointedOut={isPointedOut} />}
      {markers.map((marker, key) => {
        const place = placeMarker(marker, bar);
        if (place === undefined) return null;
        return (
          // A slider can't hold buttons. Keys reach questions and sections in other ways.
          // oxlint-disable-next-line jsx-a11y/no-static-element-interactions, jsx-a11y/click-events-have-key-events
          <span
            key={key}
            data-key={key}
            className={joinClasses(
              marker.markerClass,
              look.hasPassedMarks && now > 0 && now === place && 'large',
              look.hasPassedMarks && now > 0 && place < now && 'marker-visited',
              isPointedOut(marker) && 'sectionhover',
            )}
            style={{ left: toShare(place, duration) }}
            {...(interactive && {
              onClick: () => bar.onMarkerClick(marker),
              onMouseEnter: bar.handleMarkerMouseEnter,
              onMouseLeave: bar.handleMouseLeave,
            })}
          />
        );
      })}
    </div>
  );
}

interface SectionsProps<Marker extends BarMarker> {
  bar: SeekBarView<Marker>;
  isPointedOut: (marker: BarMarker) => boolean;
}

/** A press on a section seeks, as anywhere on the bar. */
function Sections<Marker extends BarMarker>({ bar, isPointedOut }: SectionsProps<Marker>) {
  const { sections, duration, currentTime } = bar;
  const pieces = cutPieces(sections || [], bar);
  return (
    // Nothing may stand before the first section.
    <div className="sections" style={{ left: toShare(pieces[0]?.start ?? 0, duration) }}>
      {pieces.map(({ section, index, start, end }) => (
        <div
          key={index}
          data-key={index}
          className={joinClasses(
            `section section-${index}`,
            currentTime > 0 && start > currentTime && 'large',
            isPointedOut(section) && 'sectionhover',
          )}
          style={{ width: toShare(end - start, duration) }}
        >
          <div className="current-section-duration" />
          <div className="actual-section-buffered" />
        </div>
      ))}
    </div>
  );
}
