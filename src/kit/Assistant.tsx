/*
 * Loads the lessons of today to give the assistant button its context, and draws a fixed list of
 * answers below it. The two halves are independent: the answers are constants, so they appear even
 * while the lessons load or when there are none. Actions from either half end in a toast of their
 * type, and nothing is carried out.
 */
import { StyleSheet, View } from 'react-native';
import { toast } from '../app/NativeUtils/feedback';
import { useLoad } from '../common/load/useLoad';
import { todayIs } from '../common/time/Day';
import { AgentAssistant } from '../growth/assistant/AgentAssistant';
import type { AgentResponse } from '../growth/assistant/AgentResponse';
import { DynamicRenderer } from '../growth/assistant/DynamicRenderer';
import { requestLessonsByDay } from '../lessons/LessonApi/timetable';

/**
 * One answer for each shape the renderer is shown with, and two for action_result. The second of
 * those has no success field at all, where the first sets it to true. Since the list never changes
 * order, its positions can serve as keys.
 */
const ANSWERS: AgentResponse[] = [
  {
    type: 'text',
    content: {
      message: '这节课还有3人没有签到。',
      links: [{ text: '给学员签到', action: '签到' }],
    },
  },
  { type: 'loading' },
  {
    type: 'form',
    content: {
      title: '请假',
      fields: [
        { name: 'mobile', label: '家长手机号', type: 'phone', required: true },
        { name: 'count', label: '课时', type: 'number', default_value: 0, validation: { max: 10 } },
        { name: 'note', label: '原因', type: 'textarea' },
        { name: 'notify', label: '通知家长', type: 'switch', default_value: true },
      ],
    },
  },
  {
    type: 'confirm',
    content: { type: 'danger', title: '移除白依诺？', message: '已扣的课时会退回。' },
  },
  {
    type: 'action_result',
    content: {
      success: true,
      title: '签到成功',
      details: [{ label: '人数', value: '3人' }],
      actions: [{ type: 'refresh_page' }, { type: 'close' }],
    },
  },
  { type: 'action_result', content: { title: '没有成功', message: '课节已停课，无法签到' } },
];

/** The button talks about the first lesson of today. Under it stands what the agent may say. */
export function Assistant() {
  // The date is taken inside the callback, so it is read when the request is made and not on each
  // render.
  const { data } = useLoad(() => requestLessonsByDay({ date: todayIs() }, 'lessons'), {
    again: false,
  });
  // Undefined until the lessons arrive and on a day without any; the button is then left out, as
  // it has no lesson or class to speak about.
  const lesson = data?.lessons?.[0];
  return (
    <>
      <View style={styles.page}>
        {lesson && (
          <AgentAssistant
            context={{ lesson_id: lesson.id, class_id: lesson.class?.id }}
            onAction={({ type }) => toast(type)}
          />
        )}
      </View>
      {ANSWERS.map((response, place) => (
        <DynamicRenderer
          // biome-ignore lint/suspicious/noArrayIndexKey: they stay as they are
          key={place}
          response={response}
          onAction={({ type }) => toast(type)}
        />
      ))}
    </>
  );
}

/**
 * The fixed height holds the button's place while it is absent, so the answers below do not move
 * when the lesson arrives.
 */
const styles = StyleSheet.create({ page: { height: 160 } });
