import { lessonOn } from '../school/sample/stories';
import { openPage, school } from './openPage';

/** Opens a lesson of the sample campus by its class's name, from today unless told otherwise. */
export async function openLesson(name: string, day = 0) {
  const lesson = lessonOn(school, day, name);
  await openPage('lesson_detail', { lesson_id: lesson.id });
  return lesson;
}
