import { useFormStyles } from './formStyles.ts';

interface SectionChipsProps {
  label?: string;
  sections?: readonly (string | number)[];
}

/** The numbers of the sections that an assignment covers. */
export function SectionChips({ label, sections = [] }: SectionChipsProps) {
  const { classes } = useFormStyles();
  if (sections.length === 0) return null;
  return (
    <div className={classes.chips}>
      {label && <span>{label}</span>}
      {sections.map((section) => (
        <span key={section} className={classes.chip}>
          {section}
        </span>
      ))}
    </div>
  );
}
