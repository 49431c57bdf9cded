import Tab from '@mui/material/Tab';
import Tabs from '@mui/material/Tabs';

import type { BulkStatus } from '../model/resourceCard.ts';
import { isBulkDownloadInProgress } from '../model/resourceRules.ts';
import { useText } from '../texts/index.ts';

interface UserRoleTabsProps {
  bulkDownloadStatus: BulkStatus;
  /** 0 for what students get, 1 for what teachers get. */
  value: 0 | 1;
  showTeacherTab: boolean;
  showStudentTab: boolean;
  handleUserRoleTabChange: (tab: number) => void;
}

export function UserRoleTabs(props: UserRoleTabsProps) {
  const { bulkDownloadStatus, value, showTeacherTab, showStudentTab, handleUserRoleTabChange } = props;
  const say = useText();
  const disabled = isBulkDownloadInProgress(bulkDownloadStatus);
  if (!showTeacherTab && !showStudentTab) return null;
  return (
    <Tabs
      value={value}
      variant="fullWidth"
      aria-label={say('roles')}
      onChange={(_event, tab: number) => handleUserRoleTabChange(tab)}
      sx={{
        '& .MuiTabs-indicator': { height: 3, borderRadius: '15px' },
        '& .MuiTab-root': { typography: 'h3', textTransform: 'none' },
        '& .Mui-disabled': { color: 'text.disabled' },
      }}
    >
      {showStudentTab && <Tab value={0} label={say('student')} disabled={disabled} />}
      {showTeacherTab && <Tab value={1} label={say('teacher')} disabled={disabled} />}
    </Tabs>
  );
}
