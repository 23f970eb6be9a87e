import { LocalizedString } from '../app/LocalizationUtils';
import { ActionSheetModule } from '../app/NativeUtils/modules';

/**
 * Lets the user pick in the system's action sheet. Resolves with the option's index, or with -1. An
 * option that deletes or undoes something is named once more as the last parameter: it is red.
 */
export const choose = (options: string[], title?: string, destructive?: string) =>
  new Promise<number>((resolve) =>
    ActionSheetModule.showActionSheetWithOptions(
      { title, options, cancelTitle: LocalizedString('取消'), destructive },
      (place) => resolve(place - 1),
    ),
  );

/** The same for things to do, by their names: does the one that is picked. */
export async function chooseAction(
  actions: Record<string, () => unknown>,
  title?: string,
  destructive?: string,
) {
  const names = Object.keys(actions);
  const place = await choose(names, title, destructive);
  await actions[names[place]]?.();
}
