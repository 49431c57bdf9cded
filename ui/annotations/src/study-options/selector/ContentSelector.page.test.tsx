import '@velmora/framework/styles';
import { eventBus } from '@velmora/framework/bus';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import type { CustomMenuOptions } from '../tools.table.ts';
import { ContentSelector, ContentSelectorContext } from './ContentSelector.tsx';
import type {
  ContentSelectorProps,
  ContentSelectorSettings,
  NotePopupProps,
} from './contentSelectorProps.ts';

const RANGE = { start: '/p[1]', end: '/p[1]', startOffset: 0, endOffset: 4 };
const CONTENT = {
  selectedText: 'Wave',
  highlight: {
    hasMathml: false,
    content: [{ type: 'text' as const, content: { text: 'Wave' } }],
    ranges: [RANGE],
  },
};

beforeEach(() => page.viewport(900, 700));

async function open(given: Partial<ContentSelectorProps> = {}, settings: ContentSelectorSettings = {}) {
  const onChange = {
    Add: vi.fn<ContentSelectorProps['onChange']['Add']>((_annotation, done) => {
      done('Add', { id: 5, ...CONTENT }, 'ch1', 'local0');
      return { id: 5, ...CONTENT };
    }),
    Update: vi.fn<ContentSelectorProps['onChange']['Update']>(),
    Delete: vi.fn<ContentSelectorProps['onChange']['Delete']>(),
    Get: vi.fn<ContentSelectorProps['onChange']['Get']>(() => CONTENT),
    Copy: vi.fn<ContentSelectorProps['onChange']['Copy']>(),
  };
  const screen = await renderPage(
    <ContentSelectorContext value={{ contentSelectorContext: settings }}>
      <ContentSelector
        showHighlights
        showSearch
        showCustomizeMenu
        annotationClient={{ bookId: 'waves' }}
        pageId="ch1"
        onChange={onChange}
        getServerId={() => 'local0'}
        formatInteractionPoint={(point) => point}
        childComponents={{ NotePopupComponent }}
        {...given}
      />
    </ContentSelectorContext>,
  );
  return { screen, onChange, menu: screen.getByRole('list', { name: 'Study Options Popup' }) };
}

function NotePopupComponent({ annotation, onSave }: NotePopupProps) {
  return <button onClick={() => onSave({ noteText: 'Why?' })}>Note on {annotation.selectedText}</button>;
}

const select = (hasOverlapp = false) =>
  eventBus.publish('user-finished-selection', { hasOverlapp, interactionPoint: { top: 200, left: 300 } });

test('colours a selection, changes the colour, and deletes by a second click', async () => {
  const refresh = vi.fn();
  const remove = eventBus.on('REFRESH_DRAWER', refresh);
  const { screen, onChange, menu } = await open();
  select();
  await expect.element(menu).toBeVisible();
  await expect.element(screen.getByRole('radio')).toHaveLength(3);
  await screen.getByRole('radio', { name: 'Green Highlight' }).dblClick();
  expect(onChange.Add.mock.calls[0]![0]).toMatchObject({
    char: 'Q',
    color: '#01cbb7',
    shareable: false,
    annotationType: 'Highlight',
    pageId: 'ch1',
  });
  expect(refresh).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ type: 'ADD' }));
  await expect.element(screen.getByText('Green Highlight Applied')).toBeInTheDocument();

  await screen.getByRole('radio', { name: 'Pink Highlight' }).click();
  expect(onChange.Update.mock.calls[0]![0]).toMatchObject({ id: 5, char: 'O' });
  expect(onChange.Delete).not.toHaveBeenCalled();
  await screen.getByRole('radio', { name: 'Pink Highlight' }).click();
  expect(onChange.Delete).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ id: 5 }));
  await expect.element(menu).not.toBeInTheDocument();
  remove();
});

test('changes a highlight that was tapped, on its page', async () => {
  const { screen, onChange } = await open();
  eventBus.publish('user-tapped-highlight', {
    action: 'tap',
    annotation: { ...CONTENT, id: 3, color: '#f4d97b', annotationType: 'Highlight' } as never,
    location: { pageX: 300, pageY: 200 },
    audioSelectionData: CONTENT,
  });
  await expect.element(screen.getByRole('radio', { name: 'Yellow Highlight' })).toBeChecked();
  await screen.getByRole('radio', { name: 'Pink Highlight' }).click();
  expect(onChange.Update.mock.calls[0]![0]).toMatchObject({ id: 3, char: 'O', pageId: 'ch1' });
});

test('gives a note that is no longer shared the colour that it had', async () => {
  const { screen, onChange } = await open({ showShare: true, shareCourses: ['phys-110'] });
  const tap = (annotation: object) =>
    eventBus.publish('user-tapped-highlight', {
      action: 'tap',
      annotation: { ...CONTENT, id: 3, text: 'Why?', annotationType: 'Highlight', ...annotation } as never,
      location: { pageX: 300, pageY: 200 },
      audioSelectionData: CONTENT,
    });
  tap({ color: '#01cbb7', highlight: { ...CONTENT.highlight, noteText: 'Why?' } });
  await screen.getByRole('button', { name: 'Share note' }).click();
  const [shared] = onChange.Update.mock.calls[0]!;
  expect(shared).toMatchObject({ shareable: true, color: '#31d0fd' });
  tap(shared);
  await screen.getByRole('button', { name: 'Unshare note' }).click();
  expect(onChange.Update.mock.calls[1]![0]).toMatchObject({ shareable: false, color: '#01cbb7' });
});

test('deletes by the space bar on the applied colour', async () => {
  const { screen, onChange, menu } = await open();
  select();
  await screen.getByRole('radio', { name: 'Green Highlight' }).click();
  await userEvent.keyboard(' ');
  expect(onChange.Delete).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ id: 5 }));
  await expect.element(menu).not.toBeInTheDocument();
});

test('makes a highlight of a note when that is saved, and not before', async () => {
  const { screen, onChange } = await open();
  select();
  await screen.getByRole('button', { name: 'New note' }).click();
  const editor = screen.getByRole('button', { name: 'Note on Wave' });
  await expect.element(editor).toBeVisible();
  expect(onChange.Add).not.toHaveBeenCalled();
  await editor.click();
  expect(onChange.Add.mock.calls[0]![0]).toMatchObject({
    text: 'Why?',
    char: 'M',
    highlight: { ...CONTENT.highlight, noteText: 'Why?' },
  });
  await expect.element(editor).not.toBeInTheDocument();
});

test('looks for no words where a picture is selected', async () => {
  const { screen, onChange } = await open({ showCopy: true });
  const selectedContentTypes = { text: false, image: true, mathml: false, table: false, code: false };
  onChange.Copy.mockReturnValue({ copyText: '', selectedContentTypes });
  select();
  await expect.element(screen.getByRole('button', { name: 'Search selection' })).toBeDisabled();
  await expect.element(screen.getByRole('button', { name: 'Copy' })).toBeEnabled();
  expect(onChange.Copy.mock.calls[0]![1]).toMatchObject({ disableClipboardCopy: true });
});

test('begins the narration at the selection, and lets go of that', async () => {
  const [onStartAudioClick, resetSelection] = [vi.fn(), vi.fn()];
  const { screen, onChange } = await open({ showAudio: true, resetSelection }, { onStartAudioClick });
  select();
  await screen.getByRole('button', { name: 'Start audio here' }).click();
  expect(onChange.Get).toHaveBeenCalledExactlyOnceWith({ tappedStartAudio: true });
  expect(onStartAudioClick).toHaveBeenCalledExactlyOnceWith({ ...CONTENT.highlight, selectedText: 'Wave' });
  expect(resetSelection).toHaveBeenCalledOnce();
});

test('keeps the user’s choice of tools, by mouse and by the Enter key', async () => {
  let stored: CustomMenuOptions = {};
  const setCustomMenuOptions = vi.fn((options: CustomMenuOptions) => (stored = options));
  const { screen, menu } = await open({}, { getCustomMenuOptions: () => stored, setCustomMenuOptions });
  select();
  await screen.getByRole('button', { name: 'Customize menu' }).click();
  const dialog = screen.getByRole('dialog', { name: 'Customize menu' });
  await expect.element(dialog.getByRole('switch')).toHaveLength(3);
  await dialog.getByRole('switch', { name: 'Search selection' }).click();
  (dialog.getByRole('switch', { name: 'New/edit note' }).element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}{Tab}');
  await expect.element(dialog.getByRole('switch', { name: 'New/edit note' })).not.toBeChecked();
  await dialog.getByRole('button', { name: 'Close' }).click();
  expect(setCustomMenuOptions).toHaveBeenCalledOnce();
  expect(stored).toMatchObject({
    isHighlightEnabled: true,
    isNewNoteEnabled: false,
    isSearchSelectionEnabled: false,
  });
  await expect.element(screen.getByRole('button', { name: 'Customize menu' })).toHaveFocus();
  await expect.element(menu.getByRole('button')).toHaveLength(1);

  await screen.getByRole('button', { name: 'Customize menu' }).click();
  await dialog.getByRole('button', { name: 'Close' }).click();
  expect(setCustomMenuOptions).toHaveBeenCalledOnce();
});

test('offers no second highlight on highlighted words, and closes when the page is clicked', async () => {
  const { screen, menu } = await open();
  select(true);
  await expect.element(screen.getByRole('button', { name: 'Search selection' })).toBeVisible();
  expect(screen.getByRole('radio').elements()).toEqual([]);
  eventBus.publish('page-click-castrel-viewer');
  await expect.element(menu).not.toBeInTheDocument();
});

test('explains why a full page takes no more notes', async () => {
  const getAnnotationsCount = () => ({ notesCount: 5, flashcardsCount: 2 });
  const { screen } = await open({ annotationsLimit: 5, getAnnotationsCount });
  select();
  await expect.element(screen.getByRole('button', { name: 'New note' })).toBeDisabled();
  await expect.element(screen.getByRole('radio').first()).toBeDisabled();
  await screen
    .getByRole('button', { name: /^Info icon This page has too many/ })
    .first()
    .click();
  await expect.element(screen.getByRole('tooltip')).toHaveTextContent('A page holds 5.');
});

test('lists the notes behind one icon as they were written', async () => {
  const { screen } = await open();
  const annotation = { ...CONTENT, annotationType: 'Highlight', color: '#f4d97b', text: 'Why?' };
  eventBus.publish('MirratFrameEvent', {
    type: 'user-tapped-selection-menu',
    data: {
      interactionPoint: { top: 100, left: 100 },
      annotations: [
        { ...annotation, id: 1, selectedText: 'x < y and y > z' },
        { ...annotation, id: 2 },
      ] as never,
    },
  });
  await screen.getByRole('button', { name: 'Open note "x < y and y > z"' }).click();
  await expect.element(screen.getByText('Note on x < y and y > z')).toBeVisible();
});
