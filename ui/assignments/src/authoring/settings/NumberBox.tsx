import { FieldReason } from '../fields/FieldReason.tsx';
import { useSettingsStyles } from './settingsStyles.ts';
import { sanitizeBoundedDigits } from './settingsValues.ts';

interface NumberBoxProps {
  label?: string;
  value: string;
  bounds: readonly [least: number, most: number];
  disabled?: boolean;
  /** What is wrong with the number. */
  reason?: string;
  className?: string;
  onChange: (value: string) => void;
}

/** A number of at most three digits. */
export function NumberBox(props: NumberBoxProps) {
  const { label, value, bounds, disabled, reason, className, onChange } = props;
  const { classes, cx } = useSettingsStyles();
  return (
    <FieldReason reason={reason}>
      {(reasonId) => (
        <input
          className={cx(classes.numberBox, className, reason && classes.invalid)}
          inputMode="numeric"
          pattern="[0-9]*"
          maxLength={3}
          aria-label={label}
          aria-invalid={reason ? true : undefined}
          aria-describedby={reasonId}
          disabled={disabled}
          value={value}
          onChange={(event) => onChange(sanitizeBoundedDigits(event.target.value, ...bounds))}
        />
      )}
    </FieldReason>
  );
}
