import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import visuallyHidden from '@mui/utils/visuallyHidden';
import { ChevronLeft, ChevronRight } from 'lucide-react';

import { useText } from './texts/index.ts';

interface StepBarProps {
  /** From 0. */
  position: number;
  total: number;
  isDone: boolean;
  /** The question says itself which it is. */
  isNumbered: boolean;
  /** How many answers wait for the network. */
  unsent: number;
  /** The class has not taken an answer to the question. */
  isRefused: boolean;
  onShow: (by: 1 | -1) => void;
}

/** Leads from question to question, at the lower end of the panel. */
export function StepBar({ position, total, isDone, isNumbered, unsent, isRefused, onShow }: StepBarProps) {
  const say = useText();
  const isLast = position === total - 1;
  const notice = { pt: 1, pb: total > 1 ? 0 : 1 };
  return (
    <Box
      sx={{
        position: 'sticky',
        bottom: 0,
        // As wide as the panel, over what scrolls below it.
        m: -2.5,
        mt: 'auto',
        px: 2.5,
        borderTop: total > 1 || unsent > 0 || isRefused ? '1px solid' : 0,
        borderColor: 'divider',
        bgcolor: 'background.paper',
      }}
    >
      <Typography component="output" variant="body2" color="textSecondary">
        {unsent > 0 && <Box sx={notice}>{say('unsent', { count: unsent })}</Box>}
        {isRefused && <Box sx={notice}>{say('refused')}</Box>}
      </Typography>
      {total > 1 && (
        <Box
          component="nav"
          aria-label={say('steps')}
          sx={{ display: 'flex', alignItems: 'center', justifyContent: 'space-between', gap: 1, py: 1 }}
        >
          <Button startIcon={<ChevronLeft />} disabled={position === 0} onClick={() => onShow(-1)}>
            {say('previous')}
          </Button>
          <Typography
            component="output"
            variant="body2"
            color="textSecondary"
            sx={isNumbered ? visuallyHidden : undefined}
          >
            {say('position', { number: position + 1, total })}
          </Typography>
          <Button
            variant={isDone && !isLast ? 'contained' : 'text'}
            endIcon={<ChevronRight />}
            disabled={isLast}
            onClick={() => onShow(1)}
          >
            {say('next')}
          </Button>
        </Box>
      )}
    </Box>
  );
}
