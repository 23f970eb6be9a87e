import { LocalizedString } from '../app/LocalizationUtils';
import { ActionSheetModule } from '../app/NativeUtils/modules';

/** Lets the user pick in the system's action sheet. Resolves with the option's index, or with -1. */
export const choose = (options: string[], title?: string) =>
  new Promise<number>((resolve) =>
    ActionSheetModule.showActionSheetWithOptions(
      { title, options, cancelTitle: LocalizedString('取消') },
      (place) => resolve(place - 1),
    ),
  );

/** The same for things to do, by their names: does the one that is picked. */
export async function chooseAction(actions: Record<string, () => unknown>, title?: string) {
  const names = Object.keys(actions);
  const place = await choose(names, title);
  await actions[names[place]]?.();
}
