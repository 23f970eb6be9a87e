import { lessonOn } from '../school/sample/stories';
import { app, openPage, school } from './openPage';

/** Opens a lesson of the sample campus by its class's name, from today unless told otherwise. */
export async function openLesson(name: string, day = 0) {
  await import('../src/lessons/detail/LessonDetail'); // which a busy machine takes its time to fetch
  const lesson = lessonOn(school, day, name);
  await openPage('lesson_detail', { lesson_id: lesson.id });
  return lesson;
}

/** Picks from a student's menu. */
export async function pickFor(student: string, action: string) {
  await app.tap(student);
  await app.sees('更多...');
  await app.tap(action);
}
