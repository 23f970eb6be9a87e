/*
 * Asks the user to pick one of several actions in a sheet. With two options the answers are 1 and
 * 2, and cancelling gives 0, so a caller can test the result for truth before using it.
 */
import { openDialog } from './openDialog';

interface Options {
  title?: string;
  /**
   * The texts are React's keys, so no two may be alike.
   */
  options: string[];
  cancelTitle: string;
  /** The option that is shown in red. */
  destructive?: string;
}
/** Resolves with the option's place, counted from 1, or with 0. */
export const chooseAction = async ({ title, options, cancelTitle, destructive }: Options) =>
  (await openDialog<number>('sheet', (answer) => (
    <>
      {!!title && <p className="question">{title}</p>}
      <ul className="actions">
        {options.map((option, index) => (
          <li key={option}>
            <button
              type="button"
              className={option === destructive ? 'destructive' : undefined}
              onClick={() => answer(index + 1)}
            >
              {option}
            </button>
          </li>
        ))}
      </ul>
      <footer>
        <button type="button" className="quiet" onClick={() => answer()}>
          {cancelTitle}
        </button>
      </footer>
    </>
  ))) ?? 0;
