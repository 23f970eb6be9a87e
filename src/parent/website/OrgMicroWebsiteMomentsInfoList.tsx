/*
 * Lists the public moments, loading further ones by the time of the last one shown, and lets
 * whoever may edit take one off the website. The function for that travels through the `Hide`
 * context down to the rows. A moment leaves the list in two ways: hiding it posts the request and
 * reloads, while a change that makes it private drops its row on the spot.
 */
import EyeOff from 'lucide-react-native/icons/eye-off';
import { createContext, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { icon, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useStable } from '../../app/useStable';
import { ask } from '../../common/ask';
import { FormNote } from '../../common/form/FormNote';
import { useSubmit } from '../../common/form/useSubmit';
import { useCursorList } from '../../common/list/usePagedList';
import type { MomentItem } from '../../growth/MomentItem';
import { MomentList } from '../../growth/moment/MomentList';
import { TeacherReviewAndStudentWorksCell } from '../../growth/moment/TeacherReviewAndStudentWorksCell';
import { cancelShowOrgMicroWebsiteMoment, getOrgMicroWebsiteMomentsInfo } from './MicroWebsiteApi';

/** Left out for whoever only looks. */
const Hide = createContext<((item: MomentItem) => void) | undefined>(undefined);

/** What teachers have said and students have made that anybody may see on the small website. */
export default function OrgMicroWebsiteMomentsInfoList() {
  const list = useCursorList({
    // The first call has no cursor and leaves the key out of the request.
    async load({ next_cursor: cursor, cpp }, loading) {
      const reply = await getOrgMicroWebsiteMomentsInfo(
        { cpp, ...(cursor && { cursor }) },
        loading,
      );
      // The next cursor is made here from the reply: a last moment with `create_time` 1700000000
      // gives '1700000000'. An empty or missing list gives undefined, so there is nothing to go on
      // from. The rest of the reply is kept because `read_only` is read from the first page.
      const last = reply.moments?.at(-1);
      return { ...reply, next_cursor: last && `${last.create_time}` };
    },
    rows: ({ moments = [] }) => moments,
    // The type is part of the id, so two kinds of moment with the same number stay apart.
    id: ({ type, id }) => `${type} ${id}`,
    shortIsLast: true,
  });
  /** What was made private on its own page is no longer here. */
  const change: typeof list.change = useStable((id, fresh) =>
    list.change(id, (row) => {
      // `fresh` may itself give nothing, hence the `?.` below. A moment seen only within the org
      // is turned into undefined too, which takes its row away.
      const next = fresh(row);
      return next?.visual_range === 'org' ? undefined : next;
    }),
  );
  const hide = useSubmit(async ({ id: moment_id, type: moment_type }: MomentItem) => {
    // The request needs both the id and the type, so without either the question is not even
    // asked. Answering no ends it here as well.
    if (!moment_id || !moment_type || !(await ask('确定取消展示本条内容吗？'))) return;
    await cancelShowOrgMicroWebsiteMoment({ moment_id, moment_type });
    // Waits for the post, as an earlier reload could still bring the moment back.
    await list.reload();
  });
  // A new function on every render would change the context's value and make each row that reads
  // it render again.
  const hideIt = useStable(hide);

  return (
    <Page>
      <Hide value={list.first?.read_only ? undefined : hideIt}>
        <MomentList
          {...list}
          change={change}
          row={Post}
          top={
            <FormNote>
              老师给学员点评、上传作品时，标记“公开到机构主页”的，会显示在这里。按时间排序
            </FormNote>
          }
        />
      </Hide>
    </Page>
  );
}

/**
 * Without a function in the context, the button is left out and the counts remain. Missing
 * comments or praises count as 0.
 */
function Post({ item }: { item: MomentItem }) {
  const hide = use(Hide);
  const { comments = [], praises = [] } = item;
  return (
    <View>
      <TeacherReviewAndStudentWorksCell item={item} hide_comment />
      <View style={styles.below}>
        <Text style={text.small}>{`${comments.length}评论   ${praises.length}点赞`}</Text>
        {hide && (
          <CustomButton style={styles.hide} hitSlop={12} onPress={() => hide(item)}>
            <EyeOff {...icon.note} />
            <Text style={text.small}>取消展示</Text>
          </CustomButton>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  below: {
    marginTop: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  hide: { gap: 4, flexDirection: 'row', alignItems: 'center' },
});
