/*
 * A sheet that puts the server's `need_more_info` question to the user after a first attempt at
 * tagging. It shows the explanations that came with the question, and a switch if the user has a
 * say. Finishing closes it with the two fields that `signsV2Tag` needs for its second call;
 * cancelling closes it with nothing, so the opener can tell the two apart.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { LocalizedString } from '../app/LocalizationUtils';
import { color, space, text } from '../app/look';
import { Text } from '../app/Text';
import type { Closable } from '../app/useModal';
import type { CardCategory } from '../common/CardCategory';
import { Rows } from '../common/controls/Rows';
import { SwitchRow } from '../common/form/SwitchRow';
import { SheetSurface } from '../common/sheet/SheetSurface';
import type { SignTag } from '../lessons/LessonStudent';
import type { TagQuestion } from './SignApi';

interface Props extends Closable<{ consume: 0 | 1; consume_free_ask_for_leave_count: 1 }> {
  tag?: SignTag;
  /** Whose, where several students are in sight. */
  name?: string;
  question: TagQuestion;
  /** What the student pays with. */
  use_type?: CardCategory;
}

/** Asks whether a missed lesson is deducted. Answers with what the tag is sent with again. */
export function SignDetailMakeTagModal({ tag = '', name, question, use_type, close }: Props) {
  // Starts off whatever `default_use` says: that value decides whether the switch is shown, not
  // how it stands.
  const [isOn, setOn] = useState(false);
  const { default_use, accord_explain, sign_use_explain } = question;
  // Without a switch `isOn` stays false, so finishing sends `consume` 0. The 1 in the other field
  // marks this as the call that carries the answer.
  const done = () => close({ consume: isOn ? 1 : 0, consume_free_ask_for_leave_count: 1 });

  return (
    <SheetSurface>
      <View style={styles.top}>
        <CustomButton style={styles.button} hideShadowView onPress={() => close()}>
          <Text style={text.row}>{LocalizedString('取消')}</Text>
        </CustomButton>
        <View style={styles.middle}>
          <Text style={text.sheetTitle} role="heading">
            标记{tag}
          </Text>
          {!!name && (
            <Text style={text.small} numberOfLines={1}>
              {name}
            </Text>
          )}
        </View>
        <CustomButton style={[styles.button, styles.right]} hideShadowView onPress={done}>
          <Text style={styles.done}>完成</Text>
        </CustomButton>
      </View>
      <ScrollView style={styles.texts}>
        {!!accord_explain && <Text style={styles.explains}>{accord_explain}</Text>}
        {!!sign_use_explain && <Text style={styles.explains}>{sign_use_explain}</Text>}
      </ScrollView>
      {isGiven(default_use) && (
        <Rows bare>
          <SwitchRow label={labelOf(question, use_type)} isOn={isOn} onChange={setOn} />
        </Rows>
      )}
    </SheetSurface>
  );
}

/** 0 and false are answers, too. */
const isGiven = (value: unknown) => !!String(value ?? '');

/**
 * A count of 2 gives 本次是否扣课时(2课时) for class hours and 本次是否扣储值额(2元) for a fee. A missing `use_type`
 * is taken as class hours; `duration` gives an empty label.
 */
function labelOf({ sign_use_count: count }: TagQuestion, use_type: CardCategory = 'class_hour') {
  // Goes through `isGiven`, so a count of 0 is still named in the label, while a missing one
  // leaves it empty.
  if (!isGiven(count)) return '';
  if (use_type === 'class_hour') return `本次是否扣课时(${count}课时)`;
  return use_type === 'fee' ? `本次是否扣储值额(${count}元)` : '';
}

const styles = StyleSheet.create({
  top: { height: 60, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  button: { flex: 1, height: 44, paddingHorizontal: space.inside, justifyContent: 'center' },
  middle: { maxWidth: '50%', alignItems: 'center' },
  right: { alignItems: 'flex-end' },
  done: { ...text.name, color: color.blue },
  texts: { flexGrow: 0 }, // a long one scrolls: the switch stays in reach
  explains: { ...text.body, color: color.ink2, paddingHorizontal: space.inside, paddingBottom: 8 },
});
