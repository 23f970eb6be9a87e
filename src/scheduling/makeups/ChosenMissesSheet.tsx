/*
 * A bottom sheet that lists the chosen missed lessons by class and lets the user take some out
 * before confirming. Each removal is reported to the opener at once through onRemove, so it holds
 * even if the sheet is then dismissed. The button closes with the lessons that are left.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Row } from '../../common/controls/Row';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import type { NoSignLesson } from '../../lessons/LessonApi/makeups';
import { dayOf, inClasses, keyOf, spanOf, titleOf } from './Miss';

interface Props extends Closable<NoSignLesson[]> {
  misses: NoSignLesson[];
  onRemove: (miss: NoSignLesson) => void;
  /** What confirms the rest. */
  title: string;
}

/** Which missed lessons are chosen; each can be taken out again. Answers with the rest to confirm. */
export function ChosenMissesSheet({ misses: given, onRemove, title, close }: Props) {
  // Only the first value of the prop is used. From then on the sheet keeps its own list, which is
  // why a removal has to be made both here and with the opener.
  const [misses, setMisses] = useState(given);
  function remove(miss: NoSignLesson) {
    // Compares by identity, so the grouped rows must hold the very objects of this list and not
    // copies.
    const rest = misses.filter((one) => one !== miss);
    setMisses(rest);
    onRemove(miss);
    // With the last one gone there is nothing to confirm, and the sheet closes without an answer
    // rather than with an empty list.
    if (!rest.length) close();
  }
  return (
    <CommonBottomSheet
      title={`已选择${misses.length}个`}
      dataSource={inClasses(misses)}
      renderItem={(own) => (
        <View>
          <Text style={styles.title}>{titleOf(own[0])}</Text>
          {own.map((miss) => (
            <Row key={keyOf(miss)}>
              <Text style={[text.body, styles.time]}>
                {dayOf(miss)}
                {spanOf(miss)}
              </Text>
              <RemoveButton label={`移除${dayOf(miss)}`} onPress={() => remove(miss)} />
            </Row>
          ))}
        </View>
      )}
    >
      <SheetButton title={title} onPress={() => close(misses)} />
    </CommonBottomSheet>
  );
}

/**
 * The time takes up all the free width, which pushes the remove button to the end of the row.
 */
const styles = StyleSheet.create({
  title: { ...text.name, paddingHorizontal: space.inside, paddingTop: 12 },
  time: { flex: 1 },
});
