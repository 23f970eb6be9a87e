import { dialogOpens, frontChanges } from '../app/front';
import { LocalizedString } from '../app/LocalizationUtils';
import { ActionSheetModule } from '../app/NativeUtils/modules';

interface Words {
  title?: string;
  /** The option that undoes something: it is red. One that begins with "删除" is so by itself. */
  destructive?: string;
}

/** Lets the user pick in the system's action sheet. Resolves with the option's index, or with -1. */
export const choose = (
  options: string[],
  { title, destructive = options.find((option) => option.startsWith('删除')) }: Words = {},
) =>
  new Promise<number>((resolve) => {
    dialogOpens();
    ActionSheetModule.showActionSheetWithOptions(
      {
        title: title && LocalizedString(title),
        options: options.map((option) => LocalizedString(option)),
        cancelTitle: LocalizedString('取消'),
        destructive: destructive && LocalizedString(destructive),
      },
      (place) => {
        frontChanges();
        resolve(place - 1);
      },
    );
  });

/** The same for things to do, by their names: does the one that is picked. */
export async function chooseAction(actions: Record<string, () => unknown>, words?: Words) {
  const names = Object.keys(actions);
  await actions[names[await choose(names, words)]]?.();
}

/** Of the things to do, those that a menu of the server offers, in its order. */
export const actionsIn = <Key extends string>(
  menu: readonly Key[] = [],
  known: Record<Key, [name: string, act: () => unknown]>,
) => Object.fromEntries(menu.filter((key) => key in known).map((key) => known[key]));
