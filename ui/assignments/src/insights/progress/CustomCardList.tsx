import { useId } from 'react';
import { makeStyles } from 'tss-react/mui';

import { CardShell } from '../../foundation/blocks/CardShell.tsx';
import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { tokens } from '../../foundation/styles/tokens.ts';
import { BadgeTemplate } from '../../foundation/table/statusCells.tsx';
import { withLibraryTexts } from '../../foundation/texts/LibraryTexts.tsx';

interface CustomCardListProps {
  title: string;
  items: readonly string[];
  /** Shows the items as badges in place of plain lines. */
  isBadgeUsed?: boolean;
  customStyles?: { chip?: string };
  /** Colours the badges. */
  status?: string;
}

const useStyles = makeStyles({ name: 'CustomCardList' })({
  card: {
    display: 'flex',
    maxHeight: 'var(--custom-card-list-max-height)',
    borderRadius: 16,
  },
  scroller: {
    ...commonStyleHelpers().scrollContainer(8, undefined, '4px'),
    ...commonStyleHelpers().focusVisible,
    flex: 1,
  },
  title: {
    margin: '0 0 12px',
    fontFamily: tokens.fontFamilyPlusSans,
    fontSize: tokens.fontSize20,
    fontWeight: tokens.fontWeight600,
    lineHeight: 1.3,
  },
  list: { display: 'grid', margin: 0, padding: 0, fontSize: tokens.fontSize12, listStyle: 'none' },
});

/** A few short texts under a title, such as the topics that need to be reviewed. */
export const CustomCardList = withLibraryTexts(ListCard);

function ListCard({
  title,
  items,
  isBadgeUsed = false,
  customStyles = {},
  status = '',
}: CustomCardListProps) {
  const { classes } = useStyles();
  const titleId = useId();
  return (
    <CardShell className={classes.card}>
      {/* What is longer than the card is reached by the arrow keys. */}
      <section
        className={classes.scroller}
        aria-labelledby={titleId}
        // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
        tabIndex={0}
      >
        <h3 id={titleId} className={classes.title}>
          {title}
        </h3>
        <ul className={classes.list} style={{ gap: isBadgeUsed ? 8 : 2 }}>
          {/* Two students can have one name. */}
          {items.map((item, position) => (
            <li key={position} className={isBadgeUsed ? customStyles.chip : undefined}>
              {isBadgeUsed ? <BadgeTemplate topics={[item]} status={status} /> : item}
            </li>
          ))}
        </ul>
      </section>
    </CardShell>
  );
}
