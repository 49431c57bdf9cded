import Button from '@mui/material/Button';
import Dialog from '@mui/material/Dialog';
import DialogActions from '@mui/material/DialogActions';
import DialogContent from '@mui/material/DialogContent';
import DialogTitle from '@mui/material/DialogTitle';
import Stack from '@mui/material/Stack';
import ToggleButton from '@mui/material/ToggleButton';
import ToggleButtonGroup from '@mui/material/ToggleButtonGroup';
import Typography from '@mui/material/Typography';
import { Fragment, useState } from 'react';
import { FormattedNumber } from 'react-intl';

import { Text as ReaderText } from '../texts/index.ts';
import type { PDFDocProperties } from './kit/PDFDocument.ts';
import { Text, useText } from './texts/index.ts';

export interface PageFacts {
  properties: PDFDocProperties;
  /** In points. */
  width: number;
  height: number;
}

const POINTS = { millimeter: 72 / 25.4, centimeter: 72 / 2.54, inch: 72 };
type Unit = keyof typeof POINTS;

interface PagePropertiesProps {
  facts: PageFacts;
  /** How many pages the whole book has. */
  pageCount: number;
  onClose: () => void;
}

/** What the publisher's file says about itself, and how large the page is on paper. */
export function PageProperties({ facts, pageCount, onClose }: PagePropertiesProps) {
  const say = useText();
  const [unit, setUnit] = useState<Unit>('millimeter');
  const { properties, width, height } = facts;
  const rows = [
    ['title', properties.getTitle()],
    ['author', properties.getAuthor()],
    ['subject', properties.getSubject()],
    ['keywords', properties.getKeywords()],
    ['created', properties.getCreationDate()],
    ['changed', properties.getModifyDate()],
    ['creator', properties.getCreator()],
    ['producer', properties.getProducer()],
    ['version', properties.getVersion()],
    ['pages', <FormattedNumber key="pages" value={pageCount} />],
    [
      'size',
      <Fragment key="size">
        <Length points={width} unit={unit} /> × <Length points={height} unit={unit} />
      </Fragment>,
    ],
  ] as const;
  return (
    <Dialog open onClose={onClose} aria-labelledby="page-properties">
      <DialogTitle id="page-properties">
        <Text id="properties" />
      </DialogTitle>
      <DialogContent>
        <Stack component="dl" spacing={1} sx={{ m: 0 }}>
          {rows
            .filter(([, value]) => Boolean(value))
            .map(([id, value]) => (
              <Stack key={id} direction="row" spacing={2}>
                <Typography component="dt" color="textSecondary" sx={{ width: '9rem', flex: 'none' }}>
                  <Text id={id} />
                </Typography>
                <Typography component="dd" sx={{ m: 0 }}>
                  {value}
                </Typography>
              </Stack>
            ))}
        </Stack>
      </DialogContent>
      <DialogActions sx={{ justifyContent: 'space-between' }}>
        <ToggleButtonGroup
          exclusive
          size="small"
          value={unit}
          aria-label={say('unit')}
          onChange={(_event, chosen: Unit | null) => chosen && setUnit(chosen)}
        >
          {(Object.keys(POINTS) as Unit[]).map((one) => (
            <ToggleButton key={one} value={one}>
              <Text id={one} />
            </ToggleButton>
          ))}
        </ToggleButtonGroup>
        <Button onClick={onClose}>
          <ReaderText id="close" />
        </Button>
      </DialogActions>
    </Dialog>
  );
}

function Length({ points, unit }: { points: number; unit: Unit }) {
  return (
    <FormattedNumber
      value={points / POINTS[unit]}
      style="unit"
      unit={unit}
      minimumFractionDigits={2}
      maximumFractionDigits={2}
    />
  );
}
