import { lastFront } from '../../src/app/front';

/** A function that is fetched when it is first called: the start does without it. */
const later =
  <Args extends unknown[], Result>(fetch: () => Promise<(...args: Args) => Promise<Result>>) =>
  async (...args: Args) =>
    (await fetch())(...args);

/** The same for what a page asks. Whoever has left that page by then is asked nothing. */
const question = <Ask extends (...args: never[]) => Promise<unknown>>(fetch: () => Promise<Ask>) =>
  (async (...args) => {
    const { changes } = lastFront;
    const ask = await fetch();
    if (changes === lastFront.changes) return ask(...args);
  }) as Ask;

const action = async () => (await import('./dialogs/chooseAction')).chooseAction;
const ahead = async () => (await import('./dialogs/chooseAhead')).chooseAhead;
const days = async () => (await import('./dialogs/chooseDays')).chooseDays;
const moment = async () => (await import('./dialogs/chooseMoment')).chooseMoment;
const wheels = async () => (await import('./dialogs/chooseWheels')).chooseWheels;

export const chooseAction = question(action);
export const chooseAhead = question(ahead);
export const chooseDays = question(days);
export const chooseMoment = question(moment);
export const chooseWheels = question(wheels);
/** Has them there before anybody asks for one. */
export const fetchQuestions = () =>
  Promise.allSettled([action, ahead, days, moment, wheels].map((fetch) => fetch()));

export const actOnPhone = later(async () => (await import('./dialogs/actOnPhone')).actOnPhone);
export const markPictures = later(async () => (await import('./media/markPictures')).markPictures);
export const openWebPage = later(async () => (await import('./web')).openWebPage);
export const showPrinter = later(async () => (await import('./bluetooth/showPrinter')).showPrinter);
export const showOthers = later(async () => (await import('./phone/showOthers')).showOthers);
