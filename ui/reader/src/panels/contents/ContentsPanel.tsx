import Typography from '@mui/material/Typography';

import { useBookSession } from '../../book/bookSession.ts';
import { Text } from '../../texts/index.ts';
import { usePanels } from '../usePanels.ts';
import { ContentsTree } from './ContentsTree.tsx';

export function ContentsPanel() {
  const { contents, section, goTo } = useBookSession();
  const panels = usePanels();
  if (contents.length === 0) {
    return (
      <Typography color="textSecondary" sx={{ p: 2.5 }}>
        <Text id="noContents" />
      </Typography>
    );
  }
  return (
    <ContentsTree
      entries={contents}
      current={section}
      onChoose={({ page, fragment }) => {
        panels.giveWay();
        if (page) goTo(page.id, { fragment });
      }}
    />
  );
}
