/*
 * Loads what has ended for one student and draws each entry of student_cards as a group of rows.
 * An entry with an id starts with a card face that leads to the card's detail. An entry without
 * one shows just its classes. Each class row takes its state from streamState and leads to the
 * class record by stream id.
 */
import { useNavigation } from '@react-navigation/native';
import UsersRound from 'lucide-react-native/icons/users-round';
import WalletCards from 'lucide-react-native/icons/wallet-cards';
import { CustomButton } from '../../app/CustomButton';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getStudentClosedCards } from '../../students/StudentApi/cards';
import { CardFace } from '../CardFace';
import { ConsumeRow } from '../detail/ConsumeRow';
import { streamState } from '../streamState';

/** What a student had: closed cards with their classes, and classes that ended without a card. */
export default function StudentCardClosedList({ student_id = 0, student_name = '' }) {
  const navigation = useNavigation();
  // The pull-to-refresh pair goes to Scroll, and the rest of the load state to Loaded, which hands
  // the data to the render function.
  const { refreshing, pull, ...loaded } = useLoad((loading) =>
    getStudentClosedCards({ student_id }, loading),
  );
  // The picture for an empty list depends on student_cards alone, so an entry without a card still
  // counts as content. Such entries take the key 0, which stays unique only while there is at most
  // one of them. Classes are keyed by stream id within their group.
  return (
    <Page title={`${student_name}已终止的课卡`}>
      <Loaded {...loaded}>
        {({ student_cards = [] }) => (
          <Scroll refreshing={refreshing} pull={pull}>
            <FormNote>这里显示已终止的课卡，或无报名但退班、已完结的班级</FormNote>
            {!student_cards.length && <Picture icon={WalletCards} text="暂无已终止的课卡" />}
            {student_cards.map(({ bind_streams = [], ...card }) => (
              <Rows key={card.id ?? 0}>
                {!!card.id && (
                  <CustomButton
                    onPress={() =>
                      jumpPage(navigation, 'student_card_detail', { student_card_id: card.id })
                    }
                  >
                    <CardFace card={card} />
                  </CustomButton>
                )}
                {bind_streams.map((stream) => (
                  <ConsumeRow
                    key={stream.id}
                    icon={UsersRound}
                    name={stream.current_class?.name}
                    {...streamState(stream)}
                    note={stream.progress_desc}
                    onPress={() => jumpPage(navigation, 'class_record', { stream_id: stream.id })}
                  />
                ))}
              </Rows>
            ))}
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
