/*
 * Offers the menu of one lesson and closes with the entry that was picked, without carrying
 * anything out. The upper part comes from the lesson's own top_menu, matched with the titles and
 * icons here; the rows below it are added by the sheet. Both parts answer through the same close,
 * so the caller handles one kind of result.
 */
import Calculator from 'lucide-react-native/icons/calculator';
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import CirclePause from 'lucide-react-native/icons/circle-pause';
import CirclePlay from 'lucide-react-native/icons/circle-play';
import DoorOpen from 'lucide-react-native/icons/door-open';
import Presentation from 'lucide-react-native/icons/presentation';
import ScrollText from 'lucide-react-native/icons/scroll-text';
import Share2 from 'lucide-react-native/icons/share-2';
import Trash2 from 'lucide-react-native/icons/trash-2';
import UserRoundCog from 'lucide-react-native/icons/user-round-cog';
import Video from 'lucide-react-native/icons/video';
import { StyleSheet, View } from 'react-native';
import { layout, space } from '../../app/look';
import type { Closable } from '../../app/useModal';
import { Button } from '../../common/controls/Button';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { operationsOf } from '../../common/sheet/operationsOf';
import { SheetOperations } from '../../common/sheet/SheetOperations';
import { type AreaType, roomWord } from '../../resources/Classroom';
import type { LessonOperation, LessonReply } from '../LessonApi/detail';

/**
 * The last three aren't lesson operations: they belong to the fixed rows at the bottom and never
 * pass through operationsOf.
 */
export type LessonMenuEntry = LessonOperation | 'class_detail' | 'share' | 'log';

interface Props extends Closable<LessonMenuEntry> {
  detail: LessonReply;
  /**
   * True leaves out the way to the class, since that page is already the one below.
   */
  is_from_class_detail: boolean;
}

/**
 * A function and not a constant, because the title for changing the room depends on the area type
 * of the lesson at hand.
 */
const operationsFor = (area_type?: AreaType) => ({
  change_time: { title: '修改时间', icon: CalendarClock },
  suspend: { title: '停本节课', icon: CirclePause },
  cancel_suspend: { title: '取消停课', icon: CirclePlay },
  change_teacher: { title: '修改老师', icon: UserRoundCog },
  change_classroom: { title: `修改${roomWord(area_type)}`, icon: DoorOpen },
  change_sign_use_count: { title: '修改本节所扣课数', icon: Calculator },
  delete_lesson: { title: '删除课节', icon: Trash2 },
  meeting: { title: '线上会议', icon: Video },
});

/** What can be done with the lesson as a whole. Answers with what was picked. */
export function LessonDetailOperateModal({ detail, is_from_class_detail, close }: Props) {
  // The configuration may be missing. Then view_class_detail is undefined and the class row stays
  // away, while sharing and the log are still offered.
  const { top_menu, view_class_detail } = detail.menu_view_configs ?? {};
  // A read-only lesson gets an empty menu whatever its top_menu says. Its sheet then starts
  // directly with the fixed rows.
  const operations = operationsOf(
    detail.read_only ? [] : top_menu,
    operationsFor(detail.view_config?.area_type),
  );
  // The line between the parts is drawn only together with operations, so it never stands alone at
  // the top. Cancelling calls close without a value, which tells the caller that nothing was
  // picked.
  return (
    <CommonBottomSheet hiddenTopRightCloseBtn>
      {operations.length > 0 && (
        <>
          <SheetOperations operations={operations} onPress={close} />
          <View style={styles.hairline} />
        </>
      )}
      <Rows bare>
        {view_class_detail && !is_from_class_detail && (
          <ListRow icon={Presentation} title="查看所属班级" onPress={() => close('class_detail')} />
        )}
        <ListRow icon={Share2} title="分享给老师" onPress={() => close('share')} />
        <ListRow icon={ScrollText} title="查看操作日志" onPress={() => close('log')} />
      </Rows>
      <View style={styles.cancel}>
        <Button title="取消" kind="quiet" onPress={() => close()} />
      </View>
    </CommonBottomSheet>
  );
}

/**
 * The line and the cancel button are set in by the same space from the sides.
 */
const styles = StyleSheet.create({
  hairline: { ...layout.hairline, marginHorizontal: space.inside },
  cancel: { paddingTop: 8, paddingHorizontal: space.inside },
});
