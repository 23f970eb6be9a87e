/*
 * Loads one card by its id and shows its header, purchases and consumption in one scroll. The
 * detail goes from useLoad through Loaded to the parts, and each button hands it on to
 * useCardActions. The renewal banner stands above the scroll only if the opener asked for it, the
 * card has renew_notify set and the detail isn't read-only.
 */
import { View } from 'react-native';
import { Page } from '../../app/Page';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getStudentCardDetail } from '../StudentCardApi/card';
import { CardPurchases } from './CardPurchases';
import { ConsumeSummary } from './ConsumeSummary';
import { RenewalBanner } from './RenewalBanner';
import { StudentCardDetailHeader } from './StudentCardDetailHeader';
import { useCardActions } from './useCardActions';

interface Props {
  student_card_id?: number;
  /** Says so when the card waits for its renewal. */
  is_show_noti?: boolean;
}

/** A student's card: what is on it, what became of the rest, and all that can be done with it. */
export default function StudentCardDetail({ student_card_id = 0, is_show_noti }: Props) {
  const { refreshing, pull, ...loaded } = useLoad(
    (loading) => getStudentCardDetail({ student_card_id }, loading),
    { of: 'student_card' },
  );
  // Changes aren't written into data by hand: an action sends its change and then calls reload, so
  // the banner goes once the loaded card has renew_notify off.
  const { data, reload } = loaded;
  const actions = useCardActions(reload);
  // Undefined until the card is loaded, or when it has no student; the page then gets no title
  // from here.
  const name = data?.student_card.student?.name;
  return (
    <Page title={name ? `${name}的课卡详情` : undefined}>
      <Loaded {...loaded}>
        {(detail) => (
          <View style={{ flex: 1 }}>
            {is_show_noti && detail.student_card.renew_notify && !detail.read_only && (
              <RenewalBanner onPress={() => actions.change(detail, { renew_notify: false })} />
            )}
            <Scroll refreshing={refreshing} pull={pull}>
              <StudentCardDetailHeader
                {...detail}
                onRenewPress={() => actions.renew(detail)}
                onMoveOutPress={() => actions.moveOut(detail)}
                onFreePress={() => actions.give(detail)}
                onMorePress={() => actions.openMore(detail)}
              />
              <CardPurchases {...detail} />
              <ConsumeSummary detail={detail} reload={reload} />
            </Scroll>
          </View>
        )}
      </Loaded>
    </Page>
  );
}
