/** Spreadsheets take a file with it for UTF-8. */
const BOM = '\uFEFF';

/** Spreadsheets would run it. */
const isFormula = (text: string) => /^[=+\-@\t\r]/.test(text) && Number.isNaN(Number(text));

const cellOf = (value: unknown) => {
  const typed = String(value ?? '');
  const text = isFormula(typed) ? `'${typed}` : typed;
  return /[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
};

/** A table as a file that spreadsheets open. */
export const csv = (name: string, table: unknown[][]) =>
  new Response(BOM + table.map((row) => row.map(cellOf).join()).join('\n'), {
    headers: {
      'Content-Type': 'text/csv',
      'Content-Disposition': `attachment; filename*=UTF-8''${encodeURIComponent(name.toWellFormed())}.csv`,
    },
  });
