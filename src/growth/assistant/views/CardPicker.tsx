/*
 * Loads the cards of one student and lets the user choose one to send back. Until the cards are
 * there it draws LoadingView in its own place; then it draws rows in an AnswerCard, whose button
 * appears once a card is chosen. The choice is kept outside the component, while the list is
 * loaded anew whenever the view is mounted.
 */
import { StyleSheet } from 'react-native';
import { color, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { OptionRow } from '../../../common/controls/OptionRow';
import { Rows } from '../../../common/controls/Rows';
import { useLoad } from '../../../common/load/useLoad';
import { getStudentCardsForAgent } from '../AgentApi';
import type { AgentCard } from '../AgentResponse';
import type { ViewProps } from '../DynamicRenderer';
import { useKept } from '../useKept';
import { AnswerCard } from './AnswerCard';
import { LoadingView } from './LoadingView';
import { Nothing } from './Nothing';

/** Which of a student's cards pays. */
export function CardPicker(view: ViewProps<'card_picker'>) {
  const { content, context, kept, onAction } = view;
  const { title = '选择课卡', student_id, filter } = content;
  // The whole card is kept, not just its id, because it is sent as selected_data. Rows compare
  // ids, since a reloaded list holds new objects.
  const [chosen, setChosen] = useKept<AgentCard | undefined>(kept, undefined);
  const { data: cards } = useLoad(
    async () => {
      // Without a student there is nobody to ask about. An empty list, unlike undefined, ends the
      // loading view.
      if (!student_id) return [];
      // The filter comes last, so a key it shares with the two before it wins.
      const params = { student_id, lesson_id: context.lesson_id, ...filter };
      // A failed request ends as an empty list too, and the user reads that there is no card to
      // use.
      return (await getStudentCardsForAgent(params).catch(() => undefined))?.cards ?? [];
    },
    { again: false },
  );
  if (!cards) return <LoadingView {...view} content={{ message: '加载中...' }} />;

  // One card at most, but selected_ids is a list all the same, as in the other selections.
  const send = (card: AgentCard) =>
    onAction({
      type: 'selection',
      component_type: 'card_picker',
      selected_ids: [card.id],
      selected_data: card,
    });
  return (
    <AnswerCard title={title} highest={250} onPress={chosen && (() => send(chosen))}>
      {!cards.length && <Nothing text="该学员暂无可用课卡" />}
      <Rows bare>
        {cards.map((card) => (
          <OptionRow
            key={card.id}
            name={card.name}
            note={noteOf(card)}
            chosen={card.id === chosen?.id}
            disabled={card.disabled}
            onPress={() => setChosen(card)}
          >
            {card.disabled && !!card.disabled_reason && (
              <Text style={styles.reason}>{card.disabled_reason}</Text>
            )}
          </OptionRow>
        ))}
      </Rows>
    </AnswerCard>
  );
}

/**
 * A card with remain_count 3 and nothing else gives "剩余: 3课时": the unit falls back, and the
 * missing expiry is filtered out along with its gap.
 */
const noteOf = ({ remain_count = 0, unit = '课时', expire_date }: AgentCard) =>
  [`剩余: ${remain_count}${unit}`, expire_date && `有效期至: ${expire_date}`]
    .filter(Boolean)
    .join('  ');

const styles = StyleSheet.create({ reason: { ...text.small, color: color.absent } });
