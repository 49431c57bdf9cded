const MEBIBYTE = 1024 * 1024;
/** Step between two lines when the size of the book is unknown. */
const LOG_INTERVAL_MB = 10;
/** Each line overwrites the one before, which may have been longer. */
const PROGRESS_LINE_PAD = 80;

export type Print = (text: string) => void;

const printToTerminal: Print = (text) => void process.stdout.write(text);

/** Prints how far a download is, a line for each whole percent or, without a known size, for each step. */
export function createBookDownloadProgressLogger(
  step = LOG_INTERVAL_MB,
  print = printToTerminal,
): (received: number, total: number) => void {
  let lastPercent = -1;
  let lastStep = 0;
  return (received, total) => {
    if (total > 0) {
      const percent = Math.floor((100 * received) / total);
      if (percent <= lastPercent) return;
      lastPercent = percent;
      print(toLine(`${toMegabytes(received)} MB / ${toMegabytes(total)} MB (${percent}%)`));
    } else {
      const megabytes = Math.floor(received / MEBIBYTE);
      if (megabytes < lastStep + step) return;
      lastStep = megabytes;
      print(toLine(`${toMegabytes(received)} MB (total unknown)`));
    }
  };
}

export function logCompletedDownload(received: number, print = printToTerminal): void {
  print(`${toLine(`Complete: ${toMegabytes(received)} MB`)}\n`);
}

function toLine(text: string): string {
  return `\r${`[Book download] ${text}`.padEnd(PROGRESS_LINE_PAD)}`;
}

function toMegabytes(bytes: number): string {
  return (bytes / MEBIBYTE).toFixed(2);
}
