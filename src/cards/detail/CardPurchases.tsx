/*
 * Lists the purchases on a card, those still usable first, each leading to its usage page.
 * Finished ones wait behind a button until somebody taps it. The split is made anew at each render
 * from the status of the entries, while the choice to show everything is kept in state and never
 * taken back.
 */
import { useNavigation } from '@react-navigation/native';
import { partition } from 'es-toolkit';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import { Rows } from '../../common/controls/Rows';
import type { StudentCardDetailInfo } from '../StudentCardApi/card';
import { StudentCardDetailRightsCell } from './StudentCardDetailRightsCell';

/**
 * Keyed by card category; a card without a category gets no title.
 */
const TITLES = { class_hour: '课时包', duration: '时段', fee: '储值记录' };

/** What is on the card. What is used up stands last, and only for whoever asks. */
export function CardPurchases({
  student_card,
  order_rights,
}: Pick<StudentCardDetailInfo, 'student_card' | 'order_rights'>) {
  const navigation = useNavigation();
  // partition keeps the given order within both groups.
  const [finished, open] = partition(order_rights ?? [], ({ status }) => status === 'finished');
  const [isAsked, setAsked] = useState(false);
  // Setting state during render makes React render again at once, and the condition is false by
  // then, so it can't loop. With nothing finished at first, the button never shows, and an entry
  // that finishes after a reload moves to the end instead of vanishing.
  if (!isAsked && !finished.length) setAsked(true); // what runs out from now on stays in sight
  // This has to stay below the hooks, which must run in the same order on every render.
  if (!order_rights?.length) return null;

  const { category } = student_card.card_type ?? {};
  return (
    <Card title={category && TITLES[category]}>
      <View style={styles.rows}>
        <Rows bare>
          {(isAsked ? [...open, ...finished] : open).map((rights) => (
            <StudentCardDetailRightsCell
              key={rights.id}
              data={rights}
              onPress={() =>
                jumpPage(navigation, 'student_card_usage_detail', { rights_id: rights.id })
              }
            />
          ))}
          {!isAsked && (
            <CustomButton style={styles.more} onPress={() => setAsked(true)}>
              <Text style={styles.moreText}>显示已用完的</Text>
              <ChevronDown {...icon.arrow} />
            </CustomButton>
          )}
        </Rows>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  rows: { marginTop: -12, marginBottom: -16 },
  more: {
    height: 48,
    gap: 2,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  moreText: { ...text.body, color: color.ink2 },
});
