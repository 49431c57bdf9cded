import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import Stack from '@mui/material/Stack';
import Typography from '@mui/material/Typography';
import { RichText } from '@velmora/framework/content';
import { X } from 'lucide-react';
import { observer } from 'mobx-react-lite';

import type { PopupItem } from '../frame/learningContext.ts';
import { type TextId, useText } from '../texts/index.ts';
import { TERM_TOOLS, type TermTool } from './termTools.table.ts';

export type ExplanationKind = 'glossary' | 'footnotes' | 'biblioref';

interface ExplanationProps {
  kind: ExplanationKind;
  item: PopupItem;
  /** The reader follows a link of the text. */
  onLink: (address: string) => void;
  onTool: (tool: TermTool) => void;
  onClose: () => void;
}

const NAMES = {
  glossary: 'glossary',
  footnotes: 'note',
  biblioref: 'source',
} as const satisfies Record<ExplanationKind, TextId>;

/** The text of a popup beside a link. */
export const Explanation = observer(function Explanation(props: ExplanationProps) {
  const { kind, item, onLink, onTool, onClose } = props;
  const say = useText();
  const tools = kind === 'glossary' ? TERM_TOOLS.filter(({ isOffered }) => isOffered?.() ?? true) : [];
  return (
    <>
      <Stack
        direction="row"
        sx={{ alignItems: 'center', justifyContent: 'space-between', pl: 2.5, pr: 1, pt: 1 }}
      >
        <Typography id="explanation-kind" variant="caption" color="textSecondary">
          {say(NAMES[kind])}
        </Typography>
        <IconButton size="small" aria-label={say('close')} onClick={onClose}>
          <X size="1.1rem" />
        </IconButton>
      </Stack>
      <Box
        component="section"
        aria-labelledby="explanation-kind"
        // A long text is scrolled by keys.
        tabIndex={0}
        onClick={(event) => {
          const link = (event.target as Element).closest('a');
          if (!link) return;
          event.preventDefault();
          onLink(link.href);
        }}
        sx={{
          px: 2.5,
          pb: 2.5,
          maxHeight: '50vh',
          overflowY: 'auto',
          overflowWrap: 'break-word',
          '& p': { my: 1 },
          '& p:first-of-type': { mt: 0 },
          '& p:last-child': { mb: 0 },
          '& dfn': { fontStyle: 'inherit' },
          '& img': { display: 'block', maxWidth: '100%', mt: 1.5 },
        }}
      >
        {item.term && (
          <Typography id="explanation-term" variant="h4" component="h2" sx={{ mb: 0.5 }}>
            <RichText markup={item.term} />
          </Typography>
        )}
        <Typography component="div" variant="body2">
          <RichText markup={item.meaning + (item.image ?? '')} isMath={/\\\(|\\\[/.test(item.meaning)} />
        </Typography>
      </Box>
      {tools.length > 0 && (
        <Stack direction="row" spacing={1} sx={{ px: 1.5, pb: 1.5 }}>
          {tools.map((tool) => (
            <Button key={tool.label} size="small" startIcon={<tool.Icon />} onClick={() => onTool(tool)}>
              {say(tool.label)}
            </Button>
          ))}
        </Stack>
      )}
    </>
  );
});
