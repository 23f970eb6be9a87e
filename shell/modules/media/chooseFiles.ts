let input: HTMLInputElement | undefined;

/** The browser's own file dialog. Nothing comes back when it is cancelled. */
export function chooseFiles(accept: string, most = 1) {
  input?.remove(); // of a dialog that some browsers close without a word
  const field = document.createElement('input');
  Object.assign(field, { type: 'file', hidden: true, accept, multiple: most > 1 });
  document.body.append(field);
  input = field;
  field.click();

  return new Promise<File[]>((resolve) => {
    field.oncancel = () => resolve([]);
    field.onchange = () => resolve([...(field.files ?? [])]);
  }).finally(() => field.remove());
}
