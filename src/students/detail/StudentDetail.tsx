/*
 * Loads one student and shows them as a scrolling column of header, tabs, pause, wallet, records
 * and cards, with a menu above and a bar of actions below. The loaded detail flows down from a
 * single useLoad, whose reload and latest also feed useStudentActions, so an action there can
 * refresh what is drawn here. Much of the page hangs on flags in that detail: read_only and
 * show_student_order decide which ways lead on. The other tabs are pages of their own, which are
 * opened rather than drawn in place.
 */
import { useNavigation } from '@react-navigation/native';
import ClipboardCheck from 'lucide-react-native/icons/clipboard-check';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Gift from 'lucide-react-native/icons/gift';
import Phone from 'lucide-react-native/icons/phone';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import Wallet from 'lucide-react-native/icons/wallet';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { IconButton } from '../../app/IconButton';
import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Tabs } from '../../common/controls/Tabs';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { callStudent } from '../callStudent';
import { getStudentDetail } from '../StudentApi/record';
import type { StudentDetailInfo } from '../StudentDetailInfo';
import { CardBlock } from './CardBlock';
import { FollowedLeads } from './FollowedLeads';
import { Pair } from './Pair';
import { PauseCard } from './PauseCard';
import { StudentHeader } from './StudentHeader';
import { useStudentActions } from './useStudentActions';

/** One student: their cards, classes and records, and all that can be done with them. */
export default function StudentDetail({ student_id = 0 }: { student_id?: number }) {
  // refreshing and pull are taken out for the scroll view; what remains goes whole to Loaded for
  // drawing and to useStudentActions for its reload and latest.
  const { refreshing, pull, ...detail } = useLoad(
    (loading) => getStudentDetail({ student_id }, loading),
    { of: 'student' },
  );
  const { hasMenu, openMenu, resume } = useStudentActions(detail);
  // The menu button stands outside Loaded, so it has to check for itself that data is there before
  // asking hasMenu.
  const { data } = detail;
  return (
    <Page
      right={
        data &&
        hasMenu(data) && <IconButton icon={Ellipsis} label="更多" onPress={() => openMenu(data)} />
      }
    >
      <Loaded {...detail}>
        {(detail) => (
          <>
            <Scroll refreshing={refreshing} pull={pull}>
              <Sections detail={detail} onResume={() => resume(detail)} />
            </Scroll>
            <Bar {...detail} />
          </>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * Apart from the first, each id is also the name of the page that jumpPage opens, so renaming one
 * breaks its tab. The const assertion keeps the ids as literal types, from which openTab takes its
 * parameter.
 */
const TABS = [
  { id: 'student', name: '学员' },
  { id: 'student_activity_list', name: '跟进记录' },
  { id: 'student_grow_record', name: '成长档案' },
  { id: 'student_transcript_list', name: '成绩单' },
] as const;

interface Props {
  detail: StudentDetailInfo;
  /**
   * Reaches the pause card just when the detail is not read_only; otherwise the card gets
   * undefined.
   */
  onResume: () => void;
}
/**
 * Draws the blocks in reading order, each dropping out when its data is missing. A card without an
 * id gets the key 0, which keeps the keys distinct as long as at most one entry lacks an id. Cards
 * are also read-only when the student has an org_name, even if the detail itself is not.
 */
function Sections({ detail, onResume }: Props) {
  const navigation = useNavigation();
  // Missing lists become empty ones, so the length checks below need no guard. The wallet's
  // balance_amount is divided by 100 for display: 12350 shows as 123.5, without a padded zero.
  const {
    student,
    student_pause,
    student_wallet,
    student_cards = [],
    followed_leads = [],
    show_student_order,
  } = detail;
  const { id: student_id, name: student_name } = student;
  // With the count at 0 the link to the closed cards is left out, so a missing count hides it too.
  const { point_name = '', closed_card_count = 0 } = detail;
  // A student without a total still gets a points entry, showing 0, provided
  // reward_point_available is set.
  const points = student.total_reward_point ?? 0;
  const openTab = (tab: (typeof TABS)[number]['id']) => {
    // This page is the student tab already, so there is nowhere to go. The return also narrows tab
    // to the names that can be jumped to.
    if (tab === 'student') return;
    jumpPage(navigation, tab, { student_id, student_name, type: 'student' });
  };

  return (
    <>
      <StudentHeader {...detail} />
      <Tabs underCard tabs={TABS} chosen="student" onChange={openTab} />
      {student.pause && (
        <PauseCard
          pause={student_pause}
          onResume={detail.read_only ? undefined : onResume}
          onOpen={() =>
            student_pause?.id &&
            jumpPage(navigation, 'student_pause_detail', { student_pause_id: student_pause.id })
          }
        />
      )}
      <Pair
        ways={[
          !!detail.reward_point_available && {
            icon: Gift,
            title: LocalizedString(point_name),
            value: LANGUAGE_IS_EN ? `${points}` : <Points count={points} name={point_name} />,
            onPress: () => jumpPage(navigation, 'student_reward_point', { student_id }),
          },
          !!student_wallet?.id && {
            icon: Wallet,
            title: LocalizedString('电子钱包'),
            value: (
              <>
                ¥ <Text style={text.amount}>{(student_wallet.balance_amount ?? 0) / 100}</Text>
              </>
            ),
            onPress: () => jumpPage(navigation, 'wallet', { student_id }),
          },
        ]}
      />
      {followed_leads.length > 0 && <FollowedLeads leads={followed_leads} />}
      <Pair
        ways={[
          show_student_order !== false && {
            icon: ReceiptText,
            title: LocalizedString('报名记录'),
            // This entry is left out just when show_student_order is exactly false; an absent flag
            // keeps it. A condition that fails puts false into the list in place of an entry.
            onPress: () => jumpPage(navigation, 'single_student_order_list', { student_id }),
          },
          {
            icon: ClipboardCheck,
            title: LocalizedString('签到记录'),
            onPress: () =>
              jumpPage(navigation, 'student_sign_record', { student_id, student_name }),
          },
        ]}
      />
      {student_cards.length > 0 && (
        <Text style={styles.heading}>{LocalizedString('课卡/班级')}</Text>
      )}
      {student_cards.map((card) => (
        <CardBlock
          key={card.id ?? 0}
          card={card}
          student={student}
          read_only={detail.read_only || !!student.org_name}
          canPay={show_student_order !== false}
        />
      ))}
      {closed_card_count > 0 && (
        <CustomButton
          style={styles.closed}
          hideShadowView
          onPress={() =>
            jumpPage(navigation, 'student_card_closed_list', { student_id, student_name })
          }
        >
          <Text style={text.small}>
            {LANGUAGE_IS_EN ? 'Classes finished' : '已结束的课卡/ 班级'}({closed_card_count})
          </Text>
          <Arrow />
        </CustomButton>
      )}
    </>
  );
}

/**
 * Sets the number apart in the amount style between the Chinese words, as in 共30 followed by the
 * name. In English the plain number is shown instead.
 */
const Points = ({ count, name }: { count: number; name: string }) => (
  <>
    共<Text style={text.amount}>{count}</Text>
    {name}
  </>
);

/**
 * Draws nothing at all when neither button applies, so no empty bar is left at the foot of the
 * page.
 */
function Bar({ student, show_student_order, read_only }: StudentDetailInfo) {
  const navigation = useNavigation();
  // A missing list and an empty one both mean there is no number to call.
  const canCall = !!student.mobiles?.length;
  // Enrolling needs the flag to be set, so an absent show_student_order hides this button although
  // it keeps the entry for past orders.
  const canEnrol = show_student_order && !read_only;
  if (!canCall && !canEnrol) return null;
  return (
    <BottomBar>
      {canCall && (
        <View style={[styles.call, !canEnrol && styles.alone]}>
          <Button kind="secondary" icon={Phone} title="电话" onPress={() => callStudent(student)} />
        </View>
      )}
      {canEnrol && (
        <Button
          title="办理报名"
          onPress={() => jumpPage(navigation, 'create_student_order', { student })}
        />
      )}
    </BottomBar>
  );
}

/**
 * The call button has a fixed width beside the enrol button; alone is added after call in the
 * style list and lets it grow when it has the bar to itself.
 */
const styles = StyleSheet.create({
  call: { width: 104, height: 44 },
  alone: { flex: 1 },
  heading: { ...text.name, paddingHorizontal: space.text, paddingTop: 4, paddingBottom: 8 },
  closed: {
    height: 44,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
