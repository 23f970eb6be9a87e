/*
 * Draws the input of a search with its icon or spinner and a button to clear it. It keeps no text
 * of its own: every change goes up through `setText`, with word of whether characters are still
 * being put together, and comes back as `text`. Where the end of that is an event of its own, the
 * present text is handed up once more as finished.
 */
import CircleX from 'lucide-react-native/icons/circle-x';
import Search from 'lucide-react-native/icons/search';
import { type ReactNode, useEffect } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text as type } from '../../app/look';
import { TextInput } from '../../app/TextInput';
import { useModalFocus } from '../../app/useModalFocus';
import { useStable } from '../../app/useStable';
import { searchField } from '../controls/SearchButton';
import { isComposing, onComposed } from './composing';

interface Props {
  text: string;
  /**
   * Without `composing` the text counts as finished. Clearing the field and settling a composed
   * text both rely on that.
   */
  setText: (text: string, composing?: boolean) => void;
  /** A search is under way. */
  busy: boolean;
  placeholder: string;
  /** On a white surface the field is grey, on the page it is white. */
  onCard?: boolean;
  autoFocus?: boolean;
  onFocus?: () => void;
  /** Backspace was pressed with nothing left to delete. */
  clickAgainBackspace?: () => void;
  /** Before the text: what the search is narrowed to. */
  children?: ReactNode;
}

/** The field of every search. */
export function SearchField({ text, setText, busy, placeholder, children, ...props }: Props) {
  const { ref, autoFocus } = useModalFocus(!!props.autoFocus);
  // Repeats the present text without the composing mark. If '你' came in as unfinished, this is
  // what lets it be searched.
  const settle = useStable(() => setText(text));
  // `onComposed` returns the function that stops listening, which serves as the effect's cleanup.
  useEffect(() => (ref.current ? onComposed(ref.current, settle) : undefined), [ref, settle]);

  return (
    <View style={[styles.field, props.onCard && styles.onCard]}>
      {busy ? (
        <ActivityIndicator size={16} color={color.hint} />
      ) : (
        <Search size={16} strokeWidth={1.9} color={color.hint} />
      )}
      {children}
      <TextInput
        ref={ref}
        style={[type.body, styles.input]}
        value={text}
        onChange={({ nativeEvent }) => setText(nativeEvent.text, isComposing(nativeEvent))}
        onKeyPress={({ nativeEvent }) => {
          // The key is told before the text changes, so `text` is what stood there when it was
          // pressed. Backspace on 'a' deletes the letter and isn't reported, the next one is.
          if (nativeEvent.key === 'Backspace' && !text) props.clickAgainBackspace?.();
        }}
        onFocus={props.onFocus}
        autoFocus={autoFocus}
        placeholder={placeholder}
        placeholderTextColor={color.hint}
        returnKeyType="search"
        autoCorrect={false}
        spellCheck={false}
      />
      {!!text && (
        <CustomButton
          hideShadowView
          hitSlop={14}
          accessibilityLabel="清空"
          onPress={() => {
            // A change like any other: with `useSearch`, it leads to a search for the empty text.
            setText('');
            ref.current?.focus(); // on with the next word
          }}
        >
          <CircleX size={16} strokeWidth={1.5} color={color.mute} />
        </CustomButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { ...searchField, flex: 1 },
  onCard: { paddingHorizontal: 14, backgroundColor: color.bg },
  input: { flex: 1, minWidth: 0, height: 36 },
});
