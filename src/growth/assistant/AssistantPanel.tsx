/*
 * Shows the entries of a conversation and passes on what the user types or does on them. The
 * conversation is owned outside the panel and redraws it through `useTalk`, so closing the panel
 * doesn't end the talk. Typed text goes to `type`, actions on a view go to `answer`, and result
 * actions stay in the app: they close the panel or go to the host page.
 */
import { useRef } from 'react';
import {
  Keyboard,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import type { Closable } from '../../app/useModal';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { SheetSurface } from '../../common/sheet/SheetSurface';
import { SheetTitle } from '../../common/sheet/SheetTitle';
import type { AgentMessage, ResultAction, ResultAnswer } from './AgentResponse';
import { type Conversation, type Entry, useTalk } from './Conversation';
import { DynamicRenderer } from './DynamicRenderer';
import { useKept } from './useKept';

/** What the page under the panel is asked to do. */
export type HostAction =
  | { type: 'refresh_page' | 'refresh_list' }
  | ({ type: 'navigate' } & Pick<ResultAction, 'target' | 'params'>);

interface Props extends Closable {
  conversation: Conversation;
  onAction?: (action: HostAction) => void;
}

/**
 * Limits the sheet and also sets the list's height, so the two change together.
 */
const SHARE = 0.75;
/** Its title, the input and the room under it. */
const AROUND = 152;
const MOST_LETTERS = 500;

/** The talk with the assistant, and the field to go on with it. */
export function AssistantPanel({ conversation, onAction, close }: Props) {
  const { height } = useWindowDimensions();
  // `busy` covers typed turns only; answering a view doesn't set it.
  const { entries, busy } = useTalk(conversation);
  const [typed, setTyped] = useKept(conversation.input, '');
  const list = useRef<ScrollViewInstance>(null);
  const wish = typed.trim();

  // `wish` was fixed when this render ran, so clearing the field first doesn't lose it. `type`
  // ignores a call while busy or without text, so the send button is disabled in the same cases;
  // otherwise the field would be emptied for nothing.
  function send() {
    Keyboard.dismiss();
    setTyped('');
    conversation.type(wish);
  }

  // The type may be any string from the agent; an unknown one does nothing.
  function act({ type, target, params }: ResultAction) {
    if (type === 'close') close();
    else if (type === 'navigate') onAction?.({ type: 'navigate', target, params });
    else if (type === 'refresh_page') onAction?.({ type: 'refresh_page' });
    else if (type === 'refresh_list') onAction?.({ type: 'refresh_list' });
  }
  // A result action doesn't mark its entry as answered, so it can be used again. Everything else
  // goes through `conversation.answer`, which ignores a second answer unless the first one failed.
  const answer = (entry: Entry, given: AgentMessage | ResultAnswer) =>
    given.type === 'action_result_action' ? act(given.action) : conversation.answer(entry, given);

  // In a window 800 high the list gets 800 × 0.75 − 152 = 448, and may shrink below that. It
  // scrolls to the end whenever its content changes size, which keeps new entries in view.
  // 'handled' lets a button in the list take a tap while the keyboard is open. Answered views are
  // dimmed, except texts, whose links stay usable.
  return (
    <SheetSurface highest={SHARE} ground={color.bg}>
      <SheetTitle title="智能助手" onClose={close} />
      <ScrollView
        ref={list}
        style={{ height: height * SHARE - AROUND, flexShrink: 1 }}
        contentContainerStyle={styles.entries}
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={() => list.current?.scrollToEnd()}
      >
        {entries.map((entry) =>
          entry.text ? (
            <View key={entry.id} style={styles.own}>
              <Text style={styles.ownText}>{entry.text}</Text>
            </View>
          ) : (
            <View
              key={entry.id}
              style={entry.answered && entry.response?.type !== 'text' && styles.answered}
            >
              <DynamicRenderer
                response={entry.response}
                context={conversation.context}
                kept={entry.kept}
                answered={entry.answered}
                onAction={(given) => answer(entry, given)}
              />
            </View>
          ),
        )}
      </ScrollView>
      <View style={styles.row}>
        <TextInput
          multiline
          maxLength={MOST_LETTERS}
          style={styles.input}
          placeholder="描述你的问题..."
          placeholderTextColor={color.hint}
          value={typed}
          onChangeText={setTyped}
        />
        <HeaderButton title="发送" disabled={!wish || busy} onPress={send} />
      </View>
    </SheetSurface>
  );
}

/**
 * `pointerEvents: 'none'` on `answered` keeps touches from a view that has had its answer; the
 * opacity alone would not.
 */
const styles = StyleSheet.create({
  entries: { paddingTop: 4 },
  own: {
    maxWidth: '80%',
    marginHorizontal: space.card,
    marginBottom: space.card,
    paddingHorizontal: 14,
    paddingVertical: 10,
    alignSelf: 'flex-end',
    borderRadius: 12,
    backgroundColor: color.blue,
  },
  ownText: { ...text.tab, color: color.card },
  answered: { opacity: 0.5, pointerEvents: 'none' },
  row: {
    paddingTop: 12,
    paddingHorizontal: space.card,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  input: {
    ...text.tab,
    flex: 1,
    minWidth: 0,
    minHeight: 40,
    maxHeight: 104,
    paddingHorizontal: 14,
    paddingVertical: 9,
    borderRadius: 20,
    backgroundColor: color.card,
    textAlignVertical: 'top',
  },
});
