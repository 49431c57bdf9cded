import Dialog from '@mui/material/Dialog';
import IconButton from '@mui/material/IconButton';
import OutlinedInput from '@mui/material/OutlinedInput';
import { Fragment, useId, useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { useText } from '../texts/index.ts';
import { CopyableSegments } from './CopyableSegments.tsx';
import { CopyButton } from './CopyButton.tsx';
import { type Instructions, toCopiedText, toFooterLink } from './instructions.ts';
import { useCopied } from './useCopied.ts';

interface Recipients {
  title?: string;
  linkText?: string;
  CTA?: string;
  copiedCTA?: string;
}

interface EmailConfig {
  header?: { title?: string; subTitle?: string };
  title?: string;
  subTitle?: string;
  toRecipients?: string;
  /** The recipients, then the instructions. */
  linkDetails?: readonly [(Recipients | null)?, (Instructions | null)?];
}

interface TempAccessEmailModalProps {
  open?: boolean;
  onClose?: (event?: unknown) => void;
  config?: EmailConfig;
  handleCopyRecipients?: (text: string) => void;
  handleCopyInstructions?: (text: string) => void;
  classes?: Partial<ReturnType<typeof useStyles>['classes']>;
}

const useStyles = makeStyles({ name: 'TempAccessEmailModal' })({
  paper: {
    position: 'relative',
    boxSizing: 'border-box',
    gap: 16,
    width: 800,
    maxWidth: 'calc(100vw - 32px)',
    maxHeight: 'calc(100vh - 48px)',
    margin: 0,
    padding: 32,
    borderRadius: 24,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
    [tokens['md-sm-maxwidth']]: { padding: 16 },
  },
  closeButton: { position: 'absolute', top: 16, insetInlineEnd: 16, color: tokens.navyColor },
  title: {
    margin: 0,
    paddingInlineEnd: 40,
    fontFamily: tokens.fontFamilyPlusSans,
    fontSize: tokens.fontSize24,
    fontWeight: tokens.fontWeight500,
    lineHeight: 1.3,
  },
  subTitle: { margin: 0, lineHeight: 1.5 },
  recipients: { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  field: { flex: '1 1 16rem' },
  label: { fontSize: tokens.fontSize14, fontWeight: tokens.fontWeight600 },
  // In a low window the dialog scrolls, before its last button covers the letter.
  instructions: { display: 'flex', flex: '1 1 auto', flexDirection: 'column', gap: 8, minHeight: rem(232) },
  text: {
    flex: '1 1 auto',
    minHeight: rem(200),
    padding: 16,
    border: `1px solid ${tokens.cardBorderColor}`,
    borderRadius: 8,
    overflow: 'auto',
    overflowWrap: 'anywhere',
    whiteSpace: 'pre-wrap',
    lineHeight: 1.5,
    '&:focus-visible': { outline: `2px solid ${tokens.secondaryButtonFocusColor}`, outlineOffset: 2 },
  },
  link: { color: tokens.linkDefault },
  footer: { display: 'flex', flexWrap: 'wrap', justifyContent: 'flex-end', alignItems: 'center', gap: 12 },
  problem: { color: tokens.swatchDanger, fontSize: tokens.fontSize14 },
});

const NO_CONFIG: EmailConfig = {};

/** A prepared letter to students with temporary access, from which an instructor copies into a letter of their own. */
export function TempAccessEmailModal({
  open = false,
  config = NO_CONFIG,
  ...props
}: TempAccessEmailModalProps) {
  const { classes } = useStyles(undefined, { props: { classes: props.classes } });
  const say = useText();
  const titleId = useId();
  const title = config.header?.title ?? config.title ?? '';
  const subTitle = config.header?.subTitle ?? config.subTitle;
  const recipients = config.linkDetails?.[0]?.linkText ?? config.toRecipients ?? '';
  return (
    <Dialog
      open={open}
      onClose={() => props.onClose?.()}
      aria-labelledby={titleId}
      maxWidth={false}
      slotProps={{ paper: { className: classes.paper } }}
    >
      <IconButton className={classes.closeButton} aria-label={say('closeEmail')} onClick={props.onClose}>
        <LibraryIcon name="BannerCloseIcon" />
      </IconButton>
      <h2 id={titleId} className={classes.title}>
        {title}
      </h2>
      {subTitle && <p className={classes.subTitle}>{subTitle}</p>}
      {/* Other recipients, or another opening, begin a new letter. */}
      <Letter key={recipients} {...props} config={config} recipients={recipients} classes={classes} />
    </Dialog>
  );
}

interface LetterProps extends Pick<
  TempAccessEmailModalProps,
  'handleCopyRecipients' | 'handleCopyInstructions'
> {
  config: EmailConfig;
  recipients: string;
  classes: ReturnType<typeof useStyles>['classes'];
}

function Letter({ config, recipients, classes, ...props }: LetterProps) {
  const say = useText();
  const labelId = useId();
  const [text, setText] = useState(recipients);
  const copiedRecipients = useCopied(props.handleCopyRecipients);
  const copiedInstructions = useCopied(props.handleCopyInstructions);
  const to = config.linkDetails?.[0];
  const instructions = config.linkDetails?.[1];
  return (
    <>
      {to?.title && (
        <div className={classes.recipients}>
          <label htmlFor="temp-access-email-recipients" className={classes.label}>
            {to.title}
          </label>
          <OutlinedInput
            id="temp-access-email-recipients"
            size="small"
            className={classes.field}
            value={text}
            onChange={({ target }) => setText(target.value)}
          />
          <CopyButton text={text} copied={copiedRecipients} label={to.CTA} copiedLabel={to.copiedCTA} />
        </div>
      )}
      {instructions?.title && (
        <div className={classes.instructions}>
          <span id={labelId} className={classes.label}>
            {instructions.title}
          </span>
          {/* A field of its own would show no links. */}
          <div
            // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
            role="textbox"
            aria-readonly
            aria-multiline
            aria-labelledby={labelId}
            tabIndex={0}
            data-name="_input_text_area_field"
            className={classes.text}
          >
            <InstructionText instructions={instructions} linkClassName={classes.link} />
          </div>
        </div>
      )}
      {(instructions?.CTA || copiedRecipients.hasFailed) && (
        <div className={classes.footer}>
          {(copiedRecipients.hasFailed || copiedInstructions.hasFailed) && (
            <span role="alert" className={classes.problem}>
              {say('copyFailed')}
            </span>
          )}
          {instructions?.CTA && (
            <CopyButton
              text={toCopiedText(instructions)}
              copied={copiedInstructions}
              label={instructions.CTA}
              copiedLabel={instructions.copiedCTA}
            />
          )}
        </div>
      )}
    </>
  );
}

interface InstructionTextProps {
  instructions: Instructions;
  linkClassName: string;
}

function InstructionText({ instructions, linkClassName }: InstructionTextProps) {
  const { subInstructions = [], mainText, footerUrl, footerPrefix } = instructions;
  if (subInstructions.length > 0) {
    return subInstructions.map(({ id, segments = [], details }, position) => (
      <Fragment key={id ?? position}>
        {segments.length > 0 ? (
          <CopyableSegments segments={segments} linkClassName={linkClassName} />
        ) : (
          details
        )}
      </Fragment>
    ));
  }
  return (
    <>
      {mainText}
      {footerUrl && (
        <>
          {`\n\n${footerPrefix ?? ''}`}
          <CopyableSegments segments={[toFooterLink(instructions)]} linkClassName={linkClassName} />
        </>
      )}
    </>
  );
}
