/*
 * Shows one teacher's review in two cells, and a praise and comment bar on its own. The first cell
 * works on a copy in state, so what is done to it shows up at once; the second is drawn from the
 * constant and stays as it is. The bar's actions only raise toasts.
 */
import { useState } from 'react';
import { text } from '../app/look';
import { toast } from '../app/NativeUtils/feedback';
import { Text } from '../app/Text';
import { Card } from '../common/controls/Card';
import { CommentPraiseBar } from '../growth/comments/CommentPraiseBar';
import type { MomentItem } from '../growth/MomentItem';
import { TeacherReviewAndStudentWorksCell } from '../growth/moment/TeacherReviewAndStudentWorksCell';
import { sample } from './Attachments';

/**
 * One item that covers the variants of its parts. Praises come once from a `user` and once from a
 * `student_agent`. Of the four comments, the first is marked reviewed, the second answers somebody
 * and is deletable, and the last two have attachments but no text. In the recording, `duration`
 * follows the spread so that 3 wins over anything `sample` sets.
 */
const REVIEW: MomentItem = {
  id: 1,
  type: 'teacher_review',
  content: '今天画的城堡有两座塔，每扇窗都朝着太阳，她说这样公主不会怕黑。',
  attachments: ['castle', 'star', 'bottle'].map((name) => sample(name)),
  student: { id: 1, name: '林语桐' },
  user: { name: '宋雨薇' },
  create_time: 1_789_784_000,
  lesson: { id: 1 },
  format_class_name: '暑期创意美术营（第二期，含美术馆写生）',
  read: true,
  praises: [{ user: { id: 9, name: '宋雨薇' } }, { student_agent: { name: '语桐爸爸' } }],
  comments: [
    {
      id: 1,
      student_agent: { name: '语桐妈妈' },
      reviewed: true,
      content: '回家真的又画了一张，只用了红黄蓝，说要送给外婆。',
    },
    {
      id: 2,
      user: { name: '宋雨薇' },
      to_user: { name: '语桐妈妈' },
      content: '周六带来给大家看看！',
      deletable: true,
    },
    { id: 3, student_agent: { name: '语桐妈妈' }, attachments: [sample('spiral')] },
    {
      id: 4,
      student_agent: { name: '语桐外婆' },
      attachments: [{ ...sample('recording', 'audio'), duration: 3 }],
    },
  ],
};

export function Reviews() {
  // `onChange` hands over a function from the item to the fields that change. Running it inside
  // the state updater gives it the latest item, so two quick changes build on each other, and
  // fields it doesn't return are kept. The merge makes a new object, which leaves `REVIEW`
  // untouched for the second cell.
  const [item, setItem] = useState(REVIEW);
  return (
    <>
      <Card>
        <TeacherReviewAndStudentWorksCell
          item={item}
          is_mount_picture
          onChange={(change) => setItem((old) => ({ ...old, ...change(old) }))}
        />
      </Card>
      <Card>
        <TeacherReviewAndStudentWorksCell item={{ ...REVIEW, attachments: [] }} hide_comment />
      </Card>
      <Card title="学员作业">
        <CommentPraiseBar
          didCommentAction={() => toast('评论')}
          didPraiseAction={() => toast('点赞')}
          didReplyCommentAction={() => toast('回复')}
          didDeleteCommentAction={() => toast('删除评论')}
        >
          <Text style={text.body}>批复：颜色用得很大胆！</Text>
        </CommentPraiseBar>
      </Card>
    </>
  );
}
