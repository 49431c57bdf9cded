import { type SyntheticEvent, useEffect, useState } from 'react';

import { useText } from '../plan/texts/index.ts';
import { getSchools } from '../services/sectionManager.ts';
import type { School } from '../syllabus/extraction.ts';
import { orderBy } from '../utilities/values.ts';
import { ListPicker, type NotFound, type PickerStyles } from './ListPicker.tsx';

interface PickSchoolProps {
  env: string;
  school: School | null;
  updateData: (event: SyntheticEvent, school: School | NotFound) => void;
  styles?: PickerStyles;
}

export function PickSchool({ env, school, updateData, styles }: PickSchoolProps) {
  const say = useText();
  const [schools, setSchools] = useState<readonly School[]>([]);
  useEffect(() => {
    let isWanted = true;
    getSchools(env).then(
      (found) => isWanted && setSchools(found.toSorted(orderBy('name'))),
      (error: unknown) => console.warn('The schools are missing:', error),
    );
    return () => {
      isWanted = false;
    };
  }, [env]);
  return (
    <ListPicker<School>
      label={say('School')}
      placeholder={say('Search-for-your-school')}
      items={schools}
      value={school}
      keyOf={({ id, alternateId }) => alternateId || id}
      labelOf={({ name }) => name ?? ''}
      notFound={{ label: say('School-not-available'), row: say('My-school-is-not-on-the-list') }}
      isMissing={!school}
      onChoose={updateData}
      styles={styles}
    />
  );
}
