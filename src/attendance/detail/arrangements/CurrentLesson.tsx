/*
 * Draws the card of the lesson being signed, with a row that opens it when the detail has a
 * lesson, and the caller's children below. Other card props pass through, so a caller's `title`
 * replaces the default.
 */
import type { ReactNode } from 'react';
import type { SignDetail, SignLesson } from '../../SignDetail';
import { ArrangementCard } from './ArrangementCard';
import { SignLessonRow } from './SignLessonRow';

interface Props extends Partial<Omit<Parameters<typeof ArrangementCard>[0], 'children'>> {
  detail: SignDetail;
  openLesson: (lesson: SignLesson) => void;
  children?: ReactNode;
}

/** The lesson that the sign is of. */
export const CurrentLesson = ({ detail, openLesson, children, ...card }: Props) => (
  <ArrangementCard title="当前课节安排" {...card}>
    {detail.lesson && (
      <SignLessonRow lesson={detail.lesson} name={detail.the_class?.name} onPress={openLesson} />
    )}
    {children}
  </ArrangementCard>
);
