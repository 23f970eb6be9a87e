/*
 * Loads one summary for the whole tab and lets its show_ flags decide which blocks appear:
 * enrolments, student counts and leads. The blocks take their figures from that summary as props
 * and request nothing themselves. The search lies beside the loaded content and is opened through
 * a ref. Preparing the students for it runs in the background, once after the first paint and
 * again when the search button is pressed, and a failure there is swallowed.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { afterPaint } from '../../app/afterPaint';
import { LocalizedString } from '../../app/LocalizationUtils';
import { layout, space, text } from '../../app/look';
import { pushPage } from '../../app/NativeUtils/windows';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Rows } from '../../common/controls/Rows';
import { SearchButton } from '../../common/controls/SearchButton';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { TabScroll } from '../../home/TabScroll';
import { StudentSearch, type StudentSearchHandle } from '../list/StudentSearch';
import { useOpenStudent } from '../list/useOpenStudent';
import { getStudentsHome, type StudentsHome } from '../StudentApi/home';
import { prepareStudents } from '../StudentDatabaseUtils/findStudents';
import { CountRow } from './CountRow';
import { EnrolmentCard } from './EnrolmentCard';

/** The home tab about students: today's enrolments, what is due, and the way to each student. */
export default function Students() {
  const home = useLoad(getStudentsHome);
  const openStudent = useOpenStudent();
  // StudentSearch is rendered outside Loaded, so it is mounted whether or not the summary has
  // arrived, and the ref is filled by the time the search button can be pressed.
  const search = useRef<StudentSearchHandle>(null);
  // The empty dependency list starts this once per mount. What afterPaint returns is handed on to
  // React as the effect's cleanup.
  useEffect(() => afterPaint(prepare), []);
  const title = LocalizedString('搜索学员、线索');

  return (
    <Page title="学员">
      <Loaded {...home}>
        {(home) => (
          <>
            {(home.show_student_orders_block ||
              home.show_student_block ||
              home.show_leads_block) && (
              <View style={[layout.column, styles.search]}>
                <SearchButton
                  title={title}
                  onPress={() => {
                    // The search opens first and prepare follows without being awaited, so a slow
                    // preparation doesn't hold up the press.
                    search.current?.show();
                    prepare();
                  }}
                />
              </View>
            )}
            <TabScroll end={20}>
              {home.show_student_orders_block && <EnrolmentCard {...home} />}
              {home.show_student_block && <StudentRows {...home} />}
              {home.show_leads_block && <LeadRows {...home.leads} />}
            </TabScroll>
          </>
        )}
      </Loaded>
      <StudentSearch
        ref={search}
        placeholder={title}
        reads
        onPress={(student, done) => {
          done();
          openStudent(student);
        }}
      />
    </Page>
  );
}

/** Nobody waits for it. */
const prepare = () => void prepareStudents().catch(() => {});

/**
 * Translates its child, so it takes a plain string rather than nested elements.
 */
const Title = ({ children }: { children: string }) => (
  <Text style={styles.title}>{LocalizedString(children)}</Text>
);

/**
 * Takes the whole summary and splits it: the counts in students, the switches in shows. Without a
 * students object the counts are undefined, which CountRow reads as 0. The rows for current
 * students and birthdays appear whenever the block does; the others need their own switch. The bar
 * in says marks the place of the number, so 共|名 with 5 gives 共5名. The WeChat row can be pressed
 * only when its count is above 0, while the others open their page even when they say 无.
 */
const StudentRows = ({ students = {}, ...shows }: StudentsHome) => (
  <Rows>
    <Title>学员管理</Title>
    <CountRow
      title="在读学员"
      count={students.in_progress_student_count}
      says="共|名"
      onPress={() => pushPage('student_in_progress_list')}
    />
    {shows.show_renew_manage && (
      <CountRow
        title="待续费课卡"
        count={students.need_renew_card_count}
        says="|张待续费课卡"
        none="无"
        onPress={() => pushPage('remain_notify')}
      />
    )}
    {shows.show_need_to_allocation_cards && (
      <CountRow
        title="待分班课卡"
        count={students.need_allocation_card_count}
        says="|张待分班课卡"
        none="无"
        onPress={() => pushPage('student_cards_need_to_allocation')}
      />
    )}
    {shows.show_pending_loss_list && (
      <CountRow
        title="待流失学员分析"
        count={students.pending_loss_students_count}
        says="过去两周|人未排课"
        inEnglish=" unscheduled past two weeks"
        none="无"
        urgent
        onPress={() => pushPage('pending_loss_analysis')}
      />
    )}
    <CountRow
      title="生日安排"
      count={students.birthday_in_week}
      says="最近一周有|名学员生日"
      inEnglish=" recent week"
      none="本周暂无学员生日"
      onPress={() => pushPage('birthday')}
    />
    {shows.wechat_notify_enable && (
      <CountRow
        title="微信绑定情况"
        count={students.wechat_no_bind_count}
        says="|人未绑定"
        inEnglish=" unbound"
        none="无"
        onPress={
          students.wechat_no_bind_count ? () => pushPage('student_bind_wechat_detail') : undefined
        }
      />
    )}
  </Rows>
);

/**
 * The fields of home.leads are spread into the props, and spreading undefined simply gives none,
 * so a reply without leads shows three zeros. No row here sets none, so a 0 is written as a
 * number: 0名逾期. Urgent turns the overdue count red only above 0. Both lists of leads to follow
 * share one page and differ in the type passed to it.
 */
const LeadRows = (leads: NonNullable<StudentsHome['leads']>) => (
  <Rows>
    <Title>线索管理</Title>
    <CountRow
      title="我的跟进"
      count={leads.followed_leads_count}
      says="|名跟进中"
      onPress={() => pushPage('crm')}
    />
    <CountRow
      title="今日待跟进"
      count={leads.today_need_follow_leads_count}
      says="|名"
      onPress={() => pushPage('need_follow_leads', { type: 'today' })}
    />
    <CountRow
      title="逾期待跟进"
      count={leads.overdue_leads_count}
      says="|名逾期"
      urgent
      onPress={() => pushPage('need_follow_leads', { type: 'overdue' })}
    />
  </Rows>
);

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.card, paddingBottom: 4 },
  title: { ...text.name, paddingTop: 16, paddingHorizontal: space.inside },
});
