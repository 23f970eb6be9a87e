/** A function that is fetched when it is first called: the start does without it. */
const later =
  <Args extends unknown[], Result>(fetch: () => Promise<(...args: Args) => Promise<Result>>) =>
  async (...args: Args) =>
    (await fetch())(...args);

export const actOnPhone = later(async () => (await import('./dialogs/actOnPhone')).actOnPhone);
export const chooseAction = later(
  async () => (await import('./dialogs/chooseAction')).chooseAction,
);
export const chooseAhead = later(async () => (await import('./dialogs/chooseAhead')).chooseAhead);
export const chooseDays = later(async () => (await import('./dialogs/chooseDays')).chooseDays);
export const chooseMoment = later(
  async () => (await import('./dialogs/chooseMoment')).chooseMoment,
);
export const markPictures = later(async () => (await import('./media/markPictures')).markPictures);
export const openWebPage = later(async () => (await import('./web')).openWebPage);
export const showPrinter = later(async () => (await import('./bluetooth/showPrinter')).showPrinter);
export const showOthers = later(async () => (await import('./phone/showOthers')).showOthers);
