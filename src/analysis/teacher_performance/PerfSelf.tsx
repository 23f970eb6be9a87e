/*
 * Shows the user's own figures for the days they choose, and leads from each figure to its counts
 * by class. useLoad keeps the query beside the reply: PerfFilter draws from that query and calls
 * reload with a changed one. The same query then travels to the next page, so both count the same
 * days and the same role.
 */
import { useNavigation } from '@react-navigation/native';
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import Clock from 'lucide-react-native/icons/clock';
import Coins from 'lucide-react-native/icons/coins';
import Ticket from 'lucide-react-native/icons/ticket';
import UsersRound from 'lucide-react-native/icons/users-round';
import { StyleSheet } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { PerfFilter, thisMonth } from './PerfFilter';
import { perfMetrics } from './PerfMetric';
import { getTeacherPerformanceStaticsSelf } from './TeacherPerformanceApi';

/**
 * Rows look up their icon by the key of the metric, so one added to perfMetrics needs an entry
 * here.
 */
const ICONS = {
  teach_hour: Clock,
  teach_count: CalendarCheck,
  consume_class_hour: Ticket,
  consume_amount: Coins,
  teach_student_count: UsersRound,
};

/** What the user has done, as far as the school lets them see it. */
export default function PerfSelf() {
  const navigation = useNavigation();
  // The loader takes the query as an argument and not from the closure, so a reload with other
  // days asks for those and not for the ones last drawn.
  const { query, ...loaded } = useLoad(
    (loading, query) => getTeacherPerformanceStaticsSelf(query, loading),
    { query: thisMonth() },
  );
  return (
    <Page>
      <Loaded {...loaded}>
        {({ teacher, view_configs, ...values }) => (
          <Scroll>
            <PerfFilter query={query} onChange={loaded.reload} offers={view_configs} />
            <Text style={styles.hint}>点击可查看老师在各个班级统计</Text>
            <Rows>
              {perfMetrics.map(({ key, label, unit }) => {
                // What remains of the reply is keyed by metric. Zero and undefined differ here: a
                // metric at 0 has its row and answers a press with a toast, while one that is
                // absent has no row at all.
                const value = values[key];
                if (value === undefined) return null; // not theirs to see
                // Amounts alone come in fen and are turned into yuan; hours, lessons and counts
                // are shown as they come.
                const figure = key === 'consume_amount' ? yuanOf(value) : value;
                // The query is passed on because queryOf fills in this month where days are
                // missing: without it, a press on a figure for last month could open counts for
                // this one. teacher_id comes from the reply, since this page isn't told whose
                // figures it shows.
                return (
                  <ListRow
                    key={key}
                    icon={ICONS[key]}
                    title={label}
                    value={
                      <>
                        <Text style={styles.figure}>{figure}</Text> {LocalizedString(unit)}
                      </>
                    }
                    onPress={() =>
                      value
                        ? jumpPage(navigation, 'teacher_perf_statics_class', {
                            perf_type: key,
                            perf_title: label,
                            ...query,
                            teacher_id: teacher.id,
                            teacher_name: teacher.name,
                          })
                        : toast('暂无数据')
                    }
                  />
                );
              })}
            </Rows>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  hint: { ...text.small, paddingHorizontal: space.text, paddingBottom: 8 },
  figure: { ...text.dayFigure, color: color.blue },
});
