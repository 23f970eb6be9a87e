/*
 * Draws one bound card as a block of rows: the card itself or a hint at what is missing, then its
 * classes. `streamState` splits the classes into running ones, which are listed, and the rest,
 * which a last row folds and unfolds through `isOpen`. Tapping a card or class opens its page,
 * also under `read_only`, which only takes away the chips for buying a card and joining a class.
 */
import { useNavigation } from '@react-navigation/native';
import { partition } from 'es-toolkit/array';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ReadOnly } from '../../app/api';
import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { CategoryTag } from '../../cards/CategoryTag';
import { streamState } from '../../cards/streamState';
import { ActionChip } from '../../common/controls/ActionChip';
import { Arrow } from '../../common/controls/Arrow';
import { NameLine } from '../../common/controls/NameLine';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { Tag } from '../../common/controls/Tag';
import { WithFigures } from '../../common/controls/WithFigures';
import type { Student } from '../Student';
import type { BoundCard } from '../StudentDetailInfo';
import type { CardStream } from '../StudentStream';

interface Props extends ReadOnly {
  card: BoundCard;
  student: Student;
  /** The user may say which card pays for a class. */
  canPay: boolean;
}

/** A card with the classes that it pays. Classes that are over are folded. */
export function CardBlock({ card, student, canPay, read_only }: Props) {
  const navigation = useNavigation();
  const [isOpen, setOpen] = useState(false);
  // `bind_streams` may be absent; the empty default lets the split and the length checks below
  // work without further tests.
  const { id: student_card_id, card_type, bind_streams: streams = [] } = card;
  // Whatever `streamState` returns an object for is folded, even if its `isOver` isn't set. Of
  // three streams with one such, `over` gets 1 and `running` 2.
  const [over, running] = partition(streams, (stream) => !!streamState(stream));
  // The first running class, or undefined if none runs. It matters only without a `card_type`: it
  // makes the hint about the missing card appear, and its id is what the binding page receives.
  const [unpaid] = running;
  const Mark = isOpen ? ChevronUp : ChevronDown;
  const { id: student_id, name: student_name } = student;

  // The hints exclude each other. Without a `card_type` the missing card is named, provided a
  // class is running. With one, the missing class is named, provided the student isn't paused and
  // `streams` is empty; finished classes count there, so a card with only those gets no such hint.
  // Unfolding lists `streams` rather than `running` plus `over`, which keeps the given order, so
  // finished classes may appear between running ones.
  return (
    <Rows>
      {card_type && (
        <Row
          height={80}
          onPress={() =>
            student_card_id && jumpPage(navigation, 'student_card_detail', { student_card_id })
          }
        >
          <View style={styles.face}>
            <NameLine name={card_type.name}>
              <CategoryTag category={card_type.category} />
            </NameLine>
            <View style={styles.remain}>
              <WithFigures style={text.small} figure={text.lessonTime}>
                {card.card_remain}
              </WithFigures>
              {!!card.card_remain_note && <Text style={styles.note}>{card.card_remain_note}</Text>}
            </View>
          </View>
          <Arrow />
        </Row>
      )}
      {!card_type && unpaid && (
        <Row>
          <Text style={styles.missing}>{LocalizedString('未录入办卡信息')}</Text>
          {canPay && !read_only && (
            <ActionChip
              title="去办卡"
              onPress={() =>
                jumpPage(navigation, 'select_student_card_and_bind', { stream_id: unpaid.id })
              }
            />
          )}
        </Row>
      )}
      {card_type && !streams.length && !student.pause && (
        <Row>
          <Text style={styles.missing}>{LocalizedString('当前还未分班')}</Text>
          {!read_only && (
            <ActionChip
              title="去分班"
              onPress={() =>
                jumpPage(navigation, 'student_join_class_list', {
                  student_id,
                  student_name,
                  student_card_id,
                })
              }
            />
          )}
        </Row>
      )}
      {(isOpen ? streams : running).map((stream) => (
        <StreamRow
          key={stream.id}
          stream={stream}
          onPress={() => jumpPage(navigation, 'class_record', { stream_id: stream.id })}
        />
      ))}
      {over.length > 0 && (
        <Row onPress={() => setOpen(!isOpen)}>
          <Text style={styles.fold}>
            {isOpen ? LocalizedString('隐藏结束的班级') : overText(over)}
          </Text>
          <Mark {...icon.arrow} />
        </Row>
      )}
    </Rows>
  );
}

/**
 * Called only while the fold is closed and holds at least one class: for two it gives "2 Classes
 * finished" or "2个班级已结束".
 */
const overText = ({ length }: CardStream[]) =>
  LANGUAGE_IS_EN ? `${length} Classes finished` : `${length}个班级已结束`;

function StreamRow({ stream, onPress }: { stream: CardStream; onPress: () => void }) {
  // A running class has no state to take apart, so the empty object stands in and both values are
  // undefined.
  const { state, isOver }: { state?: string; isOver?: boolean } = streamState(stream) ?? {};
  const { current_class, org_name, progress_desc } = stream;
  // The row grows from 56 to 72 to make room for the progress line. The state is shown only beside
  // a class name, and `isOver` alone mutes that name.
  return (
    <Row height={progress_desc ? 72 : 56} onPress={onPress}>
      <View style={styles.face}>
        <NameLine name={current_class?.name} look={[text.row, isOver && styles.over]}>
          {!!state && !!current_class?.name && <Text style={styles.state}>{state}</Text>}
          {!!org_name && <Tag tone="grey" name={org_name} />}
        </NameLine>
        {!!progress_desc && <Text style={text.small}>{progress_desc}</Text>}
      </View>
      <Arrow />
    </Row>
  );
}

/**
 * `face` is shared by the card's row and the class rows, so a change to it moves both. The `flex:
 * 1` in `missing` pushes the chip to the far end.
 */
const styles = StyleSheet.create({
  face: { flex: 1, paddingVertical: 10 },
  remain: { columnGap: 12, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  note: { ...text.small, flexShrink: 1, color: color.mute },
  fold: { ...text.body, color: color.ink2 },
  missing: { ...text.body, flex: 1, color: color.ink2 },
  state: { ...text.row, color: color.mute },
  over: { color: color.mute },
});
