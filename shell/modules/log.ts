const KEPT = 1000;
const lines: string[] = [];

/** Kept in memory alone. */
export function writeLog(tag: string, text: string) {
  lines.push(`${new Date().toISOString()} ${tag} ${text}`);
  if (lines.length > KEPT) lines.shift();
}

export const readLog = () => lines.join('\n');
Object.assign(globalThis, { tovrelLog: readLog }); // for the browser's console
