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
