/*
 * Looks up the view for an answer by its type and hands it the content, the context, the kept
 * state and the callback by which the user's reply goes back. A missing response or type draws
 * nothing, and a type without a view draws a notice with its name. The views write what the user
 * has begun into the kept object, so whoever owns that object decides how long it lasts.
 */
import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import type {
  AgentContents,
  AgentContext,
  AgentMessage,
  AgentResponse,
  ResultAnswer,
} from './AgentResponse';
import type { Kept } from './useKept';
import { ActionResult } from './views/ActionResult';
import { CardPicker } from './views/CardPicker';
import { ConfirmAction } from './views/ConfirmAction';
import { DynamicForm } from './views/DynamicForm';
import { LoadingView } from './views/LoadingView';
import { OptionList } from './views/OptionList';
import { StudentPicker } from './views/StudentPicker';
import { TextMessage } from './views/TextMessage';

/** What each view gets. */
export interface ViewProps<Type extends keyof AgentContents> {
  content: AgentContents[Type];
  context: AgentContext;
  kept: Kept;
  /** The agent has heard it. */
  answered?: boolean;
  onAction: (answer: AgentMessage | ResultAnswer) => void;
}

/**
 * The mapped type ties each key to a view that takes the same key's content, so a wrong pairing
 * fails to compile here.
 */
const VIEWS: { [Type in keyof AgentContents]: ComponentType<ViewProps<Type>> } = {
  text: TextMessage,
  options: OptionList,
  form: DynamicForm,
  student_picker: StudentPicker,
  card_picker: CardPicker,
  confirm: ConfirmAction,
  action_result: ActionResult,
  loading: LoadingView,
};

interface Props {
  response?: AgentResponse;
  context?: AgentContext;
  /** Left out, what is begun ends with the view. */
  kept?: Kept;
  answered?: boolean;
  onAction?: ViewProps<never>['onAction'];
}

/** Draws what the agent says. */
export function DynamicRenderer({ response, context = {}, onAction = () => {}, ...given }: Props) {
  // State without a setter: it only keeps one object through the renders. A fresh {} each time
  // would lose what useKept has written into it.
  const [own] = useState<Kept>({});
  if (!response?.type) return null;
  const { type, content = {} } = response;
  // Asks for own keys only. With a plain lookup, a type such as "constructor" would find something
  // on the prototype and be drawn as a component.
  if (!Object.hasOwn(VIEWS, type)) {
    return (
      <View style={styles.unknown}>
        <Text style={styles.notice}>暂不支持的响应类型: {type}</Text>
      </View>
    );
  }
  // Once the type is a union, the compiler can't match view and content, hence the casts to never.
  // The pairing is checked in VIEWS instead.
  const Answer = VIEWS[type] as ComponentType<ViewProps<never>>;
  return (
    <Answer
      content={content as never}
      context={context}
      kept={given.kept ?? own}
      answered={given.answered}
      onAction={onAction}
    />
  );
}

const styles = StyleSheet.create({
  unknown: { ...layout.card, padding: 12, backgroundColor: color.leaveTint },
  notice: { ...text.small, color: color.leave },
});
