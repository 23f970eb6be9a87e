/*
 * Lists the numbers in the phone's contacts by letter and marks those that a student has already.
 * Each load asks the server for the students' numbers again, while the phone's contacts are kept
 * once they have been read. Both meet in the row: a number found among the students' is marked as
 * added, and any other gets a button that opens the student form with name and number filled in.
 */
import { useNavigation } from '@react-navigation/native';
import Contact from 'lucide-react-native/icons/contact';
import { memo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';
import { useStable } from '../../app/useStable';
import { ActionChip } from '../../common/controls/ActionChip';
import { CommonLetterList } from '../../common/list/CommonLetterList';
import { LetterHeader } from '../../common/list/LetterHeader';
import { type LetterPlace, LetterRow, placeIn } from '../../common/list/LetterRow';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getStudentsMobiles } from '../../students/StudentApi/lists';
import { type ContactNumber, readNumbers } from './contacts';

/** The phone's contacts, of whom anybody can become a student. */
export default function ContactExportStudent({ is_trial = false }) {
  const navigation = useNavigation();
  // Undefined until the contacts could be read; an empty array means they were read and hold no
  // numbers. The empty list words its message by that difference.
  const contacts = useRef<ContactNumber[]>(undefined);
  const load = useLoad(async (loading) => {
    const { mobiles } = await getStudentsMobiles(loading);
    // Comes after the request, so the user isn't asked for permission if that fails. A refusal
    // leaves the ref undefined, and the next load tries again.
    contacts.current ??= await readNumbers();
    // The set is a new object after each load, which tells the list through extraData that the
    // marks may have changed.
    return { known: new Set(mobiles), numbers: contacts.current };
  });
  const add = useStable(({ name, mobile }: ContactNumber) =>
    jumpPage(navigation, 'student_info_form', {
      from: is_trial ? 'register_student_to_crm_trial' : 'register_student',
      student_info_dict: { name, mobiles: [{ mobile, relation: '母亲' }] },
    }),
  );

  return (
    <Page>
      <Loaded {...load}>
        {({ known, numbers = [] }) => {
          // The numbers come sorted by letter and the map keeps the order of arrival, so the
          // groups are in order, too, with "#" in front.
          const groups = Map.groupBy(numbers, ({ letter }) => letter);
          // Headers and numbers share one flat array, letters as plain strings: "A", two numbers,
          // "W", one number. The index given to placeIn counts the headers as well.
          const rows = [...groups].flatMap(([letter, all]) => [letter, ...all]);
          return (
            <CommonLetterList
              dataSource={rows}
              letters={[...groups.keys()]}
              extraData={known}
              renderHeaderItem={(letter) => <LetterHeader letter={letter} overCards />}
              renderItem={({ item, index }) => (
                <NumberRow
                  {...placeIn(rows, index)}
                  number={item}
                  isKnown={known.has(item.mobile)}
                  onAdd={add}
                />
              )}
              listEmptyComponent={
                <Picture
                  icon={Contact}
                  text={contacts.current ? '暂无联系人' : '未能读取手机联系人'}
                />
              }
            />
          );
        }}
      </Loaded>
    </Page>
  );
}

interface RowProps extends LetterPlace {
  /**
   * Its mobile is compared with the students' numbers character by character, so both need to be
   * bare digits.
   */
  number: ContactNumber;
  /** A student has it already. */
  isKnown: boolean;
  onAdd: (number: ContactNumber) => void;
}

/**
 * Memoised, so that a new set of known numbers redraws just the rows whose mark changes, as long
 * as the other props stay equal.
 */
const NumberRow = memo(({ number, isKnown, onAdd, ...place }: RowProps) => (
  <LetterRow {...place} textAt={20}>
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text style={text.name} numberOfLines={1}>
          {number.name}
        </Text>
        <Text style={text.small} numberOfLines={1}>
          {number.mobile}
        </Text>
      </View>
      {isKnown ? (
        <Text style={styles.known}>{LocalizedString('已添加')}</Text>
      ) : (
        <ActionChip title="添加" onPress={() => onAdd(number)} />
      )}
    </View>
  </LetterRow>
));

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  known: { ...text.small, color: color.mute },
});
