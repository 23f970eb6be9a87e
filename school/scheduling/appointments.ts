/*
 * Lists the booked places in an org's lessons for the workbench, latest booking first. Each lesson
 * is opened into its students, those with booking data are kept, and the sorted list is cut to the
 * page asked for.
 */
import { orderBy } from 'es-toolkit';
import type { getWorkbenchAppointmentLessons } from '../../src/scheduling/BookingApi';
import { heldBy } from '../common/find';
import { page } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { lessonRow } from '../lessons/lessonRows';
import { lessonsBetween } from '../timetable/figures';

export const appointmentRoutes: Routes = {
  'GET /workbench/appointment_lessons': answer<typeof getWorkbenchAppointmentLessons>(
    (school, paging, { org }) => {
      // The range has no upper end, so lessons to come count too. A student booked into two
      // lessons gives two rows.
      const booked = lessonsBetween(school, [0, Infinity])
        .filter(heldBy(school, org))
        .flatMap((lesson) =>
          lesson.students.flatMap(({ student, appointment_student }) =>
            appointment_student
              ? [{ lesson, student, time: appointment_student.arrange_time }]
              : [],
          ),
        );
      // Sorted before paging, so the first page holds the latest of all bookings.
      const newest = orderBy(booked, ['time'], ['desc']);
      return {
        appointment_lessons_records: page(newest, paging).map(({ lesson, student, time }) => ({
          student: namedOf(student),
          lesson: lessonRow(school, lesson),
          arrangement_time: time,
        })),
      };
    },
  ),
};
