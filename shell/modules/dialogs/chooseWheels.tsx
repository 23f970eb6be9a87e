import { useLayoutEffect, useRef, useState } from 'react';
import { LocalizedString } from '../../../src/app/LocalizationUtils';
import { type Answer, openDialog } from './openDialog';
import { Sheet } from './Sheet';

const ROW = 44; // as dialogs.css draws them

export interface Wheel<Choice> {
  name: string;
  options: string[];
  index: number;
  /** The choice as it is with another option of this wheel. */
  pick: (index: number) => Choice;
}
interface Props<Choice> {
  title: string;
  first: Choice;
  wheels: (choice: Choice) => Wheel<Choice>[];
}

/** Wheels side by side, each drawn anew from what the others stand at. */
export const chooseWheels = <Choice,>(props: Props<Choice>) =>
  openDialog<Choice>('sheet', (answer) => <WheelSheet {...props} answer={answer} />);

function WheelSheet<Choice>({
  title,
  first,
  wheels,
  answer,
}: Props<Choice> & { answer: Answer<Choice> }) {
  const [choice, setChoice] = useState(first);
  return (
    <Sheet title={title || '请选择'} onClose={answer}>
      <div className="wheels">
        {wheels(choice).map(({ pick, ...wheel }) => (
          <WheelView key={wheel.name} {...wheel} onPick={(index) => setChoice(pick(index))} />
        ))}
      </div>
      <footer>
        <button type="button" className="primary" onClick={() => answer(choice)}>
          {LocalizedString('确定')}
        </button>
      </footer>
    </Sheet>
  );
}

interface ViewProps extends Omit<Wheel<never>, 'pick'> {
  onPick: (index: number) => void;
}
/** The row in the middle is the chosen one, whether it was scrolled there or tapped. */
function WheelView({ name, options, index, onPick }: ViewProps) {
  const list = useRef<HTMLDivElement>(null);
  const rowInMiddle = () => Math.round((list.current?.scrollTop ?? 0) / ROW);

  useLayoutEffect(() => {
    if (rowInMiddle() !== index) list.current?.scrollTo(0, index * ROW);
  });

  return (
    <div
      ref={list}
      role="listbox"
      aria-label={name}
      tabIndex={0}
      onScroll={() => rowInMiddle() !== index && onPick(rowInMiddle())}
    >
      {options.map((option, row) => (
        <button
          key={option}
          type="button"
          role="option"
          aria-selected={row === index}
          tabIndex={-1}
          onClick={() => onPick(row)}
        >
          {option}
        </button>
      ))}
    </div>
  );
}
