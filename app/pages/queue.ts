import { connectMainProcess, installMainProcess } from '@velmora/framework/connection';
import { loadEnvironment } from '@velmora/framework/environment';
import { MathUtil } from '@velmora/framework/math';

const mainProcess = await connectMainProcess();
installMainProcess(mainProcess);
// The main page is gone by then.
mainProcess.on('application-ending', () => {
  sendLastNotes()
    .catch((error: unknown) => console.error('The last notes are sent at the next start:', error))
    .finally(() => mainProcess.notify('notes-sent', undefined));
});
// Formulas are typeset here without a visible page.
await MathUtil.loadMathJax();

async function sendLastNotes(): Promise<void> {
  const [{ sendNotes }, { noteDraft }] = await Promise.all([
    import('@velmora/annotations/sync'),
    import('@velmora/reader/drafts'),
    loadEnvironment(),
  ]);
  // The main page may have been closed in the middle of one.
  await noteDraft.storeLast();
  await sendNotes();
}
