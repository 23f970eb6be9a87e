/*
 * Offers two rows: one opens the attendance summary of the class, the other asks which days to
 * export and then shares the spreadsheet. Both ways to export end in share and differ only in the
 * days they give it.
 */
import { useNavigation } from '@react-navigation/native';
import ChartColumn from 'lucide-react-native/icons/chart-column';
import FileDown from 'lucide-react-native/icons/file-down';
import { LocalizedString } from '../../app/LocalizationUtils';
import { shareExportFile } from '../../app/NativeUtils/files';
import { jumpPage } from '../../app/navigation';
import { qxAlert } from '../../common/CommonUtils/qxAlert';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { useCalendarRange } from '../../common/time/useCalendar';
import { type ClassPeriod, requestStaticsClasssignExcelExport } from '../ClassPageApi';

/** How often the students of a class were there: to read, or as a spreadsheet. */
export function AttendanceRows({ class_id }: { class_id: number }) {
  const navigation = useNavigation();
  const askRange = useCalendarRange();

  // Without days the request carries class_id alone. The type leaves class_id out of days, so a
  // caller cannot replace it by the later spread.
  const share = async (days: Omit<ClassPeriod, 'class_id'> = {}) =>
    shareExportFile(await requestStaticsClasssignExcelExport({ class_id, ...days }));
  // The second choice waits for the range before it shares, so no file is requested until the days
  // are known. The last choice has no handler and so exports nothing.
  const askExport = () =>
    qxAlert(
      '将以电子表格形式导出签到记录，导出后可分享给QQ或微信好友',
      [
        { text: '导出本班在读学员签到', onPress: () => share() },
        { text: '选择起止时间导出', onPress: async () => share(await askRange()) },
        { text: '取消', style: 'destructive' },
      ],
      true,
    );

  return (
    <Rows>
      <ListRow
        icon={ChartColumn}
        title={LocalizedString('学员考勤汇总')}
        onPress={() => jumpPage(navigation, 'class_sign_statics', { class_id })}
      />
      <ListRow icon={FileDown} title={LocalizedString('导出签到报表')} onPress={askExport} />
    </Rows>
  );
}
