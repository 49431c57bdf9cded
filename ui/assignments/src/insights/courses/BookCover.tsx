import Badge from '@mui/material/Badge';
import IconButton from '@mui/material/IconButton';

import { TextTooltip } from '../../foundation/blocks/tooltips.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { useLibraryText } from '../../foundation/texts/LibraryTexts.tsx';
import { useText } from '../texts/index.ts';
import type { BookRecord, TitleInfo } from './courseRecords.ts';
import type { useCourseStyles } from './courseStyles.ts';
import { DownloadProgressButton } from './DownloadProgressButton.tsx';

type Classes = ReturnType<typeof useCourseStyles>['classes'];

interface BookCoverProps {
  book: BookRecord;
  /** The cover gets the book, and shows how far that is. */
  showDownload?: boolean;
  classes: Classes;
}

export function BookCover({ book: { coverImage, titleInfo = {} }, showDownload, classes }: BookCoverProps) {
  const say = useText();
  if (!showDownload) return <img className={classes.coverImage} src={coverImage} alt={say('bookCover')} />;
  return (
    <DownloadProgressButton
      backgroundImage={coverImage}
      progress={titleInfo.progress}
      downloadStatus={titleInfo.status}
      onClick={titleInfo.onBookClick}
      onCancelClick={titleInfo.onCancelClick}
    />
  );
}

/** Opens what there is to know of the book. */
export function BookInfoButton({ info = {}, classes }: { info?: TitleInfo; classes: Classes }) {
  const text = useLibraryText();
  return (
    <TextTooltip tooltip={info.tooltip} placement="top">
      <IconButton
        className={classes.iconButton}
        aria-label={text('moreInformation')}
        aria-haspopup="dialog"
        onClick={() => info.callback?.()}
      >
        <Badge variant="dot" invisible={!info.showHotspot} className={classes.hotspot}>
          <LibraryIcon name="InfoIcon" size={20} />
        </Badge>
      </IconButton>
    </TextTooltip>
  );
}
