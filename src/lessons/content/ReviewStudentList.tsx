/*
 * Lists the students of a lesson who can be reviewed and, below them, the reviews already given.
 * The header button switches the upper list between two modes: a tap on a student either opens a
 * single review or marks the student for a shared one. The marks are matched against the loaded
 * list on each render, so a student who has left that list is neither counted nor passed on.
 * Moving to the batch page drops both the mode and the marks.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { dateFormattingMethod } from '../../common/CommonUtils/dateTexts';
import { ActionChip } from '../../common/controls/ActionChip';
import { Avatar } from '../../common/controls/Avatar';
import { ChosenBar } from '../../common/controls/ChosenBar';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { ListRow } from '../../common/controls/ListRow';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { drawEach } from '../../common/list/drawEach';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { useShownAgain } from '../../common/load/useShownAgain';
import { useChosen } from '../../common/sheet/useChosen';
import type { NamedStudent } from '../../students/Student';
import { getTeacherReviewsStudentList } from '../LessonApi/reviews';

/** Whose work in a lesson can be reviewed, one by one or together, and whose has been. */
export default function ReviewStudentList({ lesson_id = 0 }: { lesson_id?: number }) {
  const navigation = useNavigation();
  const reply = useLoad((loading) => getTeacherReviewsStudentList({ lesson_id }, loading));
  const { student_list = [], review_list = [] } = reply.data ?? {};
  // Only the user's wish: the page goes by `isBatch`, which is also false while there is nobody to
  // review.
  const [wantsBatch, setBatch] = useState(false);
  const isBatch = wantsBatch && student_list.length > 0; // others may have reviewed them meanwhile
  const { chosen, isChosen, toggle, toggleAll, clear } = useChosen<NamedStudent>();
  // With three students marked and one of them gone after a reload, two are left: the bar counts
  // two, and two go to the batch page. The bar also compares this length with that of the list to
  // tell whether all are marked.
  const students = chosen.filter(({ id }) => student_list.some((one) => one.id === id));

  const endBatch = () => {
    setBatch(false);
    clear();
  };
  // Takes the page back to single mode without marks, so that no choice from an earlier visit is
  // carried over.
  useShownAgain(endBatch);

  function reviewChosen() {
    // Looks at the matched students and not at `chosen`, so marks that have all left the list
    // count as no choice.
    if (!students.length) return toast('没有选择学员');
    // `students` was worked out during the render, so clearing the marks here doesn't empty the
    // list that is passed on in the next step.
    endBatch();
    jumpPage(navigation, 'batch_review', { students, lesson_id });
  }
  // Starts a review for one student and takes the name along; `openReview` below shows a finished
  // one and needs just the ids.
  const review = ({ id: student_id, name: student_name }: NamedStudent) =>
    jumpPage(navigation, 'add_edit_teacher_review_and_student_works', {
      lesson_id,
      student_id,
      student_name,
      type: 'teacher_review',
    });
  const openReview = (student_id: number) =>
    jumpPage(navigation, 'teacher_review_and_student_works_detail', {
      lesson_id,
      student_id,
      type: 'teacher_review',
    });

  return (
    <Page
      right={
        student_list.length > 0 && (
          <HeaderButton
            plain
            title={isBatch ? '取消' : '批量'}
            onPress={() => setBatch(!isBatch)}
          />
        )
      }
    >
      <Loaded {...reply}>
        {() => (
          <Scroll>
            {student_list.length > 0 && (
              <>
                <FormNote>目前只对签到学员进行点评</FormNote>
                <Rows>
                  {student_list.map((student) => (
                    <OptionRow
                      key={student.id}
                      several={isBatch}
                      left={<Avatar size={40} uri={student.avatar_uri} />}
                      chosen={isBatch && isChosen(student)}
                      right={!isBatch && <ActionChip title="点评" />}
                      onPress={() => (isBatch ? toggle(student) : review(student))}
                    >
                      <Text style={text.name}>{student.name}</Text>
                    </OptionRow>
                  ))}
                </Rows>
              </>
            )}
            {review_list.length > 0 && !isBatch && (
              <>
                <FormNote>已点评（{review_list.length}）</FormNote>
                <Rows>
                  {drawEach(review_list, ({ student: { id, name, avatar_uri }, create_time }) => (
                    <ListRow
                      left={<Avatar size={40} uri={avatar_uri} />}
                      name={name}
                      note={`${dateFormattingMethod(create_time)}点评`}
                      onPress={() => openReview(id)}
                    />
                  ))}
                </Rows>
              </>
            )}
          </Scroll>
        )}
      </Loaded>
      {isBatch && (
        <ChosenBar
          isAll={students.length === student_list.length}
          onAll={() => toggleAll(student_list)}
          count={`已选${students.length}名`}
          title="批量点评"
          onPress={reviewChosen}
        />
      )}
    </Page>
  );
}
