import Box from '@mui/material/Box';
import LinearProgress from '@mui/material/LinearProgress';
import Typography from '@mui/material/Typography';
import { type BookDownload, type DownloadStage, downloadTexts } from '@velmora/pipeline/downloads';
import { FormattedNumber } from 'react-intl';

import { Text, useText } from '../texts/index.ts';

const STAGE_TEXTS = {
  waiting: 'shelf.waiting',
  downloading: 'shelf.downloading',
  extracting: 'shelf.extracting',
  ready: 'shelf.stored',
} as const satisfies Partial<Record<DownloadStage, string>>;

interface BookStatusProps {
  download: BookDownload | undefined;
  isActive: boolean;
  endDate: string | undefined;
  title: string;
  titleId: string;
  /** The same book stands on a shelf above, whose card tells the news. */
  isRepeated: boolean;
}

/** Where the book stands; screen readers hear each step, not each percent. */
export function BookStatus(props: BookStatusProps) {
  const { download, isActive, endDate, title, titleId, isRepeated } = props;
  const say = useText();
  const { stage = 'removed', percent, failure = 'unavailable' } = download ?? {};
  const isOnItsWay = stage === 'downloading' || stage === 'extracting';
  const text = stage === 'removed' || stage === 'failed' ? undefined : say(STAGE_TEXTS[stage]);

  if (!isActive) {
    const date = endDate && new Date(endDate);
    return (
      <Typography variant="caption" color="textSecondary">
        {date ? <Text id="shelf.expiredOn" values={{ date }} /> : <Text id="shelf.expired" />}
      </Typography>
    );
  }
  return (
    <>
      <Typography
        variant="caption"
        component="div"
        color={stage === 'failed' ? 'error' : 'textSecondary'}
        sx={{ display: 'flex', justifyContent: 'space-between', gap: 1 }}
      >
        <Box component={isRepeated ? 'span' : 'output'}>
          {!isRepeated && stage !== 'removed' && (
            <Box component="span" sx={{ position: 'absolute', clipPath: 'inset(50%)' }}>
              {title}{' '}
            </Box>
          )}
          {stage === 'failed' ? <downloadTexts.Text id={failure} /> : text}
        </Box>
        {stage === 'downloading' && percent !== undefined && (
          <Box component="span" aria-hidden sx={{ fontVariantNumeric: 'tabular-nums' }}>
            <FormattedNumber value={percent / 100} style="percent" />
          </Box>
        )}
      </Typography>
      {isOnItsWay && (
        <LinearProgress
          aria-label={text}
          aria-describedby={titleId}
          variant={percent === undefined ? 'indeterminate' : 'determinate'}
          value={percent}
          sx={{ height: 6, borderRadius: 3, mt: 0.5, mb: 0.5 }}
        />
      )}
    </>
  );
}
