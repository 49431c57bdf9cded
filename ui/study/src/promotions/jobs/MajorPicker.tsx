import { ComboBox } from '../../review/ComboBox.tsx';
import type { Major } from '../../services/userAssets.ts';
import { useText } from '../texts/index.ts';

interface MajorPickerProps {
  majors: readonly Major[];
  selectedMajor?: Major;
  setSelectedMajor: (major: Major) => void;
}

/** Finds what the user studies by what is typed. */
export function MajorPicker({ majors, selectedMajor, setSelectedMajor }: MajorPickerProps) {
  const say = useText();
  return (
    <ComboBox
      id="major-select-box"
      label={say('Select-your-major')}
      placeholder={say('Enter-your-major')}
      options={majors}
      value={selectedMajor ?? (null as unknown as Major)}
      getOptionLabel={({ title }) => title}
      getOptionKey={({ title }) => title}
      onChange={(_event, major) => {
        setSelectedMajor(major);
        // The list closes with it.
        (document.activeElement as HTMLElement | null)?.blur();
      }}
    />
  );
}
