/*
 * Lets the user tick options and sends the ticked ones, both as ids and as whole options. Only ids
 * are kept, and the options are looked up again when sending.
 */
import { xor } from 'es-toolkit';
import { OptionRow } from '../../../common/controls/OptionRow';
import { Rows } from '../../../common/controls/Rows';
import type { ViewProps } from '../DynamicRenderer';
import { useKept } from '../useKept';
import { AnswerCard } from './AnswerCard';

/** One of several things to choose, or some of them. */
export function OptionList({ content, kept, onAction }: ViewProps<'options'>) {
  const { options = [], allow_multiple, required, ...card } = content;
  const [chosen, setChosen] = useKept<number[]>(kept, []);
  // With several allowed, xor toggles: [1, 2] and a tap on 2 gives [1], a tap on 3 gives [1, 2,
  // 3]. With one allowed, a tap replaces the choice, and a tap on the chosen one clears it.
  const choose = (id: number) =>
    setChosen(allow_multiple ? xor(chosen, [id]) : chosen.includes(id) ? [] : [id]);
  // The ids go in the order they were tapped, the data in the order of the options.
  const send = () =>
    onAction({
      type: 'selection',
      component_type: 'options',
      selected_ids: chosen,
      selected_data: options.filter(({ id }) => chosen.includes(id)),
    });
  // Unless required is set, the answer may be sent with nothing chosen.
  return (
    <AnswerCard {...card} highest={250} disabled={required && !chosen.length} onPress={send}>
      <Rows bare>
        {options.map(({ id, label, description, disabled }) => (
          <OptionRow
            key={id}
            name={label}
            note={description}
            several={allow_multiple}
            chosen={chosen.includes(id)}
            disabled={disabled}
            onPress={() => choose(id)}
          />
        ))}
      </Rows>
    </AnswerCard>
  );
}
