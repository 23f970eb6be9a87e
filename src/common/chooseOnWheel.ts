import { ThreeWheelPickerViewModule } from '../app/NativeUtils/modules';

interface Wheel {
  title: string;
  options: string[];
  /** The place of the one that is chosen at first. */
  chosen?: number;
  /** Stands still beside the wheel: "课时". */
  unit?: string;
}

/** Lets the user pick on the system's wheel. Resolves with the option's place; cancelled, never. */
export const chooseOnWheel = ({ title, options, chosen = 0, unit = '' }: Wheel) =>
  new Promise<number>((resolve) =>
    ThreeWheelPickerViewModule.show(
      {
        title,
        option1List: [],
        option2List: options,
        option3List: unit ? [unit] : [],
        optionIndex1: 0,
        optionIndex2: chosen,
        optionIndex3: 0,
      },
      (text) => resolve(options.findIndex((option) => option + unit === text)),
    ),
  );
