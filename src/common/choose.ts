import { LocalizedString } from '../app/LocalizationUtils';
import { ActionSheetModule } from '../app/NativeUtils/modules';

interface Words {
  title?: string;
  /** The option that undoes something: it is red. "删除" is so by itself. */
  destructive?: string;
}

const deletes = (option: string) => ['删除', LocalizedString('删除')].includes(option);

/** Lets the user pick in the system's action sheet. Resolves with the option's index, or with -1. */
export const choose = (
  options: string[],
  { title, destructive = options.find(deletes) }: Words = {},
) =>
  new Promise<number>((resolve) =>
    ActionSheetModule.showActionSheetWithOptions(
      { title, options, cancelTitle: LocalizedString('取消'), destructive },
      (place) => resolve(place - 1),
    ),
  );

/** The same for things to do, by their names: does the one that is picked. */
export async function chooseAction(actions: Record<string, () => unknown>, words?: Words) {
  const names = Object.keys(actions);
  await actions[names[await choose(names, words)]]?.();
}
