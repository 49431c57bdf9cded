import Tab from '@mui/material/Tab';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { ScrollableTabs } from './index.ts';

test('keeps the open tab in sight when the buttons to the others take room', async () => {
  await renderPage(
    <div style={{ width: 320 }}>
      <ScrollableTabs value={3}>
        {['Assignments', 'Insights', 'Students', 'Settings'].map((label) => (
          <Tab key={label} label={label} sx={{ width: 110.3 }} />
        ))}
      </ScrollableTabs>
    </div>,
  );
  await expect.poll(() => document.querySelectorAll('.MuiTabScrollButton-root').length).toBe(2);
  // Longer than tabs would glide.
  await new Promise((resolve) => setTimeout(resolve, 500));
  await expect.element(page.getByRole('tab', { name: 'Settings' })).toBeInViewport({ ratio: 0.99 });
});
