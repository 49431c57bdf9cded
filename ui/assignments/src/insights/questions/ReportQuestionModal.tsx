import Accordion from '@mui/material/Accordion';
import AccordionDetails from '@mui/material/AccordionDetails';
import AccordionSummary from '@mui/material/AccordionSummary';
import Checkbox from '@mui/material/Checkbox';
import FormControlLabel from '@mui/material/FormControlLabel';
import OutlinedInput from '@mui/material/OutlinedInput';
import { useId, useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { PillButton } from '../../foundation/blocks/PillButton.tsx';
import { CustomModal } from '../../foundation/cards/CustomModal.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { tokens } from '../../foundation/styles/tokens.ts';
import { BadgeTemplate } from '../../foundation/table/statusCells.tsx';
import {
  hasReports,
  labelOfReason,
  makeReport,
  type QuestionReport,
  type ReportDraft,
  type ReportReason,
  type ReviewData,
} from './reports.ts';

export type ReportTexts = Partial<
  Record<
    | 'reportQuestionTitle'
    | 'reportQuestionLabel'
    | 'placeholderText'
    | 'studentReports'
    | 'showComments'
    | 'cancelButtonLabel'
    | 'reportAsInaccurateButtonText',
    string
  >
>;

/** Answers false where the report was refused: what was written then waits for another try. */
export type SendReport = (report: QuestionReport) => void | boolean | Promise<void | boolean>;

interface ReportQuestionModalProps {
  open: boolean;
  onClose: () => void;
  onInaccurateClick: SendReport;
  reviewData?: ReviewData;
  reportQuestionReasons: readonly ReportReason[];
  textInfo: ReportTexts;
}

const { focusVisible, scrollContainer } = commonStyleHelpers();

const useStyles = makeStyles({ name: 'ReportQuestionModal' })({
  paper: {
    width: '100%',
    maxWidth: 'min(800px, calc(100vw - 32px))',
    maxHeight: 'min(878px, calc(100vh - 32px))',
    padding: 48,
    borderRadius: 24,
    [tokens['md-sm-maxwidth']]: { padding: 24 },
  },
  closeButton: { top: 16, insetInlineEnd: 16 },
  content: { display: 'flex', flexDirection: 'column', gap: 16 },
  title: {
    margin: 0,
    fontFamily: tokens.fontFamilyPlusSans,
    fontSize: tokens.fontSize24,
    fontWeight: tokens.fontWeight500,
  },
  reasons: {
    display: 'flex',
    flexDirection: 'column',
    margin: 0,
    padding: 0,
    border: 0,
    '& legend': { marginBottom: 8, padding: 0, lineHeight: 1.5 },
  },
  checkbox: { color: tokens.navyColor, '&.Mui-checked': { color: tokens.amethyst } },
  comment: { minHeight: 160, alignItems: 'flex-start' },
  reports: { display: 'grid', gap: 12, fontSize: tokens.fontSize14 },
  badges: { display: 'flex', flexWrap: 'wrap', gap: 8 },
  accordion: { background: 'none', '&::before': { display: 'none' } },
  summary: { ...focusVisible, flexDirection: 'row-reverse', gap: 8, padding: 0 },
  comments: {
    ...scrollContainer(),
    height: 217,
    padding: 16,
    borderRadius: 8,
    background: tokens.quaternary,
    '& p': { margin: '0 0 12px' },
    '&:focus-visible': { outline: `2px solid ${tokens.secondaryButtonFocusColor}` },
  },
  footer: { display: 'flex', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 16 },
});

const EMPTY: ReportDraft = { reasons: [], comment: '' };

/** Reports a question as inaccurate, beside what students have said of it. */
export function ReportQuestionModal({
  open,
  onClose,
  onInaccurateClick,
  reviewData,
  reportQuestionReasons: reasons,
  textInfo,
}: ReportQuestionModalProps) {
  const { classes } = useStyles();
  const titleId = useId();
  // A report that was closed waits for its own question.
  const [drafts, setDrafts] = useState<Readonly<Record<string, ReportDraft>>>({});
  const [showsComments, setShowsComments] = useState(false);
  if (!reviewData) return null;
  const { id } = reviewData.question;
  const draft = drafts[id] ?? EMPTY;
  const change = (changes: Partial<ReportDraft>) =>
    setDrafts((all) => ({ ...all, [id]: { ...(all[id] ?? EMPTY), ...changes } }));
  const send = async () => {
    onClose();
    if ((await onInaccurateClick(makeReport(draft, reviewData, reasons))) !== false) change(EMPTY);
  };

  return (
    <CustomModal
      open={open}
      onClose={onClose}
      classes={{ paper: classes.paper, closeButton: classes.closeButton, content: classes.content }}
      aria-labelledby={titleId}
    >
      <h2 id={titleId} className={classes.title}>
        {textInfo.reportQuestionTitle}
      </h2>
      <fieldset className={classes.reasons}>
        <legend>{textInfo.reportQuestionLabel}</legend>
        {reasons.map((reason) => (
          <FormControlLabel
            key={reason.id}
            label={reason.label}
            control={
              <Checkbox
                className={classes.checkbox}
                icon={<LibraryIcon name="CheckboxOutlineIcon" />}
                checkedIcon={<LibraryIcon name="CheckboxCheckedIcon" />}
                checked={draft.reasons.includes(reason.id)}
                onChange={(_event, isChecked) => {
                  const others = draft.reasons.filter((one) => one !== reason.id);
                  change({ reasons: isChecked ? [...others, reason.id] : others });
                }}
              />
            }
          />
        ))}
      </fieldset>
      <OutlinedInput
        multiline
        minRows={4}
        className={classes.comment}
        value={draft.comment}
        placeholder={textInfo.placeholderText}
        slotProps={{ input: { 'aria-label': textInfo.placeholderText } }}
        onChange={({ target }) => change({ comment: target.value })}
      />
      {hasReports(reviewData) && (
        <div className={classes.reports}>
          <span>
            {reviewData.totalStudentReports} {textInfo.studentReports}
          </span>
          <div className={classes.badges}>
            {Object.entries(reviewData.reportBreakdown ?? {}).map(([key, count]) => (
              <BadgeTemplate
                key={key}
                topics={[labelOfReason(key, reasons)]}
                status={key.toLowerCase()}
                count={Number(count)}
              />
            ))}
          </div>
          <Accordion
            disableGutters
            elevation={0}
            className={classes.accordion}
            expanded={showsComments}
            onChange={(_event, isExpanded) => setShowsComments(isExpanded)}
          >
            <AccordionSummary
              id="student-comments-header"
              aria-controls="student-comments-content"
              className={classes.summary}
              expandIcon={
                <LibraryIcon name="ExpandIcon" viewBox="4 7.5 16 9" style={{ width: 16, height: 9 }} />
              }
            >
              {textInfo.showComments}
            </AccordionSummary>
            <AccordionDetails>
              <section
                aria-label={textInfo.showComments}
                // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
                tabIndex={0}
                className={classes.comments}
              >
                {reviewData.studentComments?.map((comment, position) => (
                  <p key={position}>{comment}</p>
                ))}
              </section>
            </AccordionDetails>
          </Accordion>
        </div>
      )}
      <div className={classes.footer}>
        <PillButton
          look="outlined"
          onClick={() => {
            change(EMPTY);
            onClose();
          }}
        >
          {textInfo.cancelButtonLabel}
        </PillButton>
        <PillButton
          disabled={draft.reasons.length === 0 && !draft.comment.trim()}
          onClick={() => void send()}
        >
          {textInfo.reportAsInaccurateButtonText}
        </PillButton>
      </div>
    </CustomModal>
  );
}
