/*
 * Lists course resources page by page and opens the topics of the one that is tapped. What the
 * tasks are picked for arrives as props and is passed on untouched, because the last page of the
 * picker needs it to know where to deliver the choice.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { FormNote } from '../../common/form/FormNote';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { CourseCover } from '../../resources/course_resources/CourseCover';
import {
  type CourseResource,
  getCourseResources,
} from '../../resources/course_resources/CourseResourceApi';
import type { PracticeFor } from './PracticeFor';

/**
 * The title takes the width that cover and arrow leave, and is cut to one line.
 */
const CourseRow = ({ item }: { item: CourseResource }) => (
  <View style={styles.row}>
    <CourseCover uri={item.cover_uri} />
    <Text style={[text.name, styles.title]} numberOfLines={1}>
      {item.title}
    </Text>
    <Arrow />
  </View>
);

/** The courses that have something to practise online: the first step to the tasks. */
export default function OnlineCourseResourcesList(given: PracticeFor) {
  const navigation = useNavigation();
  const courses = usePagedList({
    load: getCourseResources,
    // A reply without the list counts as an empty one, so the empty text can show instead of an
    // error.
    rows: ({ course_resources = [] }) => course_resources,
    id: ({ eid }: CourseResource) => eid,
    // The course's title goes along to be the heading of the next page, which has none of its own.
    open: ({ eid, title }) =>
      jumpPage(navigation, 'online_course_topic_list', {
        course_resource_eid: eid,
        title,
        ...given,
      }),
  });
  return (
    <Page>
      <PagedList
        {...courses}
        row={CourseRow}
        textAt={92}
        top={<FormNote>从课件资源中选择</FormNote>}
        empty="没有找到有练习计划的课件资源"
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  row: { marginVertical: -10, gap: 12, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
});
