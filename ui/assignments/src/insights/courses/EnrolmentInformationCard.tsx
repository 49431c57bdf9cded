import type { ReactNode } from 'react';
import { makeStyles } from 'tss-react/mui';

import { CardShell } from '../../foundation/blocks/CardShell.tsx';
import { ConfirmationCard } from '../../foundation/cards/ConfirmationCard.tsx';
import { tokens } from '../../foundation/styles/tokens.ts';
import { BadgeTemplate } from '../../foundation/table/statusCells.tsx';
import { withLibraryTexts } from '../../foundation/texts/LibraryTexts.tsx';

interface Enrolment {
  id?: string | number;
  status?: string;
  /** Ids of the table of status colours; without one the row isn't shown. */
  statusValue?: string;
  enrolledDate?: string;
  access?: string;
  role?: string;
  roleValue?: string;
}

type Texts =
  | 'enrolmentCardTitle'
  | 'statusLabel'
  | 'enrolledLabel'
  | 'accessLabel'
  | 'roleLabel'
  | 'title'
  | 'content'
  | 'cancelText'
  | 'deleteConfirmationConfirmText';

interface EnrolmentInformationCardProps {
  item?: Enrolment;
  textInfo?: Partial<Record<Texts, string>>;
  /** Whether it is being asked if the enrolment is to be deleted. */
  isConfirmationCardOpen?: boolean;
  setIsConfirmationCardOpen?: (isOpen: false) => void;
  handleConfirmDelete?: () => void;
  classes?: Partial<ReturnType<typeof useStyles>['classes']>;
}

const useStyles = makeStyles({ name: 'EnrolmentInformationCard' })({
  card: { minHeight: 200, borderRadius: 16, overflow: 'auto' },
  title: {
    margin: '0 0 12px',
    fontFamily: tokens.fontFamilyPlusSans,
    fontSize: tokens.fontSize20,
    fontWeight: tokens.fontWeight500,
  },
  rows: { display: 'grid', gap: 12, margin: 0 },
  row: {
    display: 'flex',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    '& dd': { margin: 0 },
  },
  label: { fontSize: tokens.fontSize14, fontWeight: tokens.fontWeight600 },
});

/** One student's place in a course, and the question before it is taken away. */
export const EnrolmentInformationCard = withLibraryTexts(EnrolmentCard);

function EnrolmentCard({
  item = {},
  textInfo = {},
  isConfirmationCardOpen = false,
  setIsConfirmationCardOpen,
  handleConfirmDelete,
  classes: own,
}: EnrolmentInformationCardProps) {
  const { classes } = useStyles(undefined, { props: { classes: own } });
  const close = () => setIsConfirmationCardOpen?.(false);
  const badge = (caption: string | undefined, value = ''): ReactNode => (
    <BadgeTemplate label={caption || value} status={value.toLowerCase()} showIcon={false} />
  );
  const rows = [
    { label: textInfo.statusLabel, value: item.statusValue, shown: badge(item.status, item.statusValue) },
    { label: textInfo.enrolledLabel, value: item.enrolledDate, shown: item.enrolledDate },
    { label: textInfo.accessLabel, value: item.access, shown: item.access },
    { label: textInfo.roleLabel, value: item.roleValue, shown: badge(item.role, item.roleValue) },
  ];
  return (
    <CardShell className={classes.card}>
      <h3 className={classes.title}>{textInfo.enrolmentCardTitle}</h3>
      <dl className={classes.rows}>
        {rows.map(
          ({ label, value, shown }, position) =>
            value?.trim() && (
              <div key={position} className={classes.row}>
                <dt className={classes.label}>{label}</dt>
                <dd>{shown}</dd>
              </div>
            ),
        )}
      </dl>
      <ConfirmationCard
        open={isConfirmationCardOpen}
        title={textInfo.title ?? ''}
        content={textInfo.content ?? ''}
        cancelText={textInfo.cancelText}
        confirmText={textInfo.deleteConfirmationConfirmText}
        showCloseButton
        onCancel={close}
        onClose={close}
        onConfirm={handleConfirmDelete}
      />
    </CardShell>
  );
}
