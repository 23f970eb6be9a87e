/*
 * Loads the cards that could pay for one membership, splits them by whether they fit, and links
 * the tapped one before going back. Cards that do not fit are drawn faded under a note, yet they
 * stay tappable, because the tap is what tells the reason. Both groups share the same `bind`,
 * which does the refusing.
 */
import { partition } from 'es-toolkit';
import WalletCards from 'lucide-react-native/icons/wallet-cards';
import { StyleSheet, View } from 'react-native';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { StudentCardCell } from '../../cards/SelectStudentCardListCell/StudentCardCell';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  type CardForMembership,
  getStudentCardsForStreamBind,
  studentCardsBindStream,
} from '../MembershipApi';

/** Chooses the card that pays for a student's lessons in a class. */
export default function SelectStudentCardAndBind({ stream_id = 0 }: { stream_id?: number }) {
  const goBack = useGoBack();
  const cards = useLoad((loading) => getStudentCardsForStreamBind({ stream_id }, loading));
  // A card that does not fit is turned down before any request, and the page stays open for
  // another choice. `||` lets an empty message fall back to the general text as well as a missing
  // one.
  const bind = useSubmit(async ({ id, can_bind, can_not_bind_msg }: CardForMembership) => {
    if (!can_bind) return toast(can_not_bind_msg || '课卡不可用');
    await studentCardsBindStream({ stream_id, student_card_id: id });
    // Comes after the awaited request, so a rejected one never gets here and the page remains.
    goBack();
  });

  return (
    <Page>
      <Loaded {...cards}>
        {({ student_cards = [] }) => {
          // A missing `can_bind` counts as not fitting, the same way `bind` reads it. Within each
          // group the cards keep the order of the reply.
          const [fitting, others] = partition(student_cards, ({ can_bind }) => !!can_bind);
          return (
            <Scroll refreshing={cards.refreshing} pull={cards.pull}>
              {fitting.map((card) => (
                <StudentCardCell key={card.id} item={card} onPress={() => bind(card)} />
              ))}
              {others.length > 0 && (
                <>
                  <FormNote>以下课卡的可学课程不含当前班级，无法关联</FormNote>
                  <View style={styles.faded}>
                    {others.map((card) => (
                      <StudentCardCell key={card.id} item={card} onPress={() => bind(card)} />
                    ))}
                  </View>
                </>
              )}
              {!student_cards.length && <Picture icon={WalletCards} text="暂无可绑定的课卡" />}
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({ faded: { opacity: 0.5 } });
