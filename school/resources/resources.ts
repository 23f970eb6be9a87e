/*
 * Lists and changes the courses, classrooms and learning stations of an org. Records refer to each
 * other as objects, not by id: a class holds its course, a classroom its station. Deleting
 * therefore means removing the record from its array and then dealing with whatever still points
 * to it. Adding and updating share classroomOf and stationOf, which check the form and build the
 * stored values. Courses can also come from the headquarters; a campus sees those but can't change
 * them.
 */
import { pull } from 'es-toolkit';
import type * as Api from '../../src/resources/ResourceApi';
import { keptAttachments } from '../common/attachments';
import { familyOf, headOf, setsUp } from '../common/family';
import { find, heldBy } from '../common/find';
import { nextId } from '../common/lists';
import { answer, Refusal, writtenBy } from '../common/routes';
import type { Org, School } from '../School';

/** Its own courses, the newest first, and those that the headquarters shares with all campuses. */
export function coursesOf(school: School, org: Org) {
  // For the headquarters itself this is the same org object, and the check below keeps its courses
  // from being listed twice.
  const head = headOf(school, org);
  // New courses are pushed at the end, so reversing puts the newest first. toReversed makes a
  // copy; the stored order stays.
  const own = school.courses.filter(({ org_id }) => org_id === org.id).toReversed();
  const shared = head === org ? [] : school.courses.filter(({ org_id }) => org_id === head.id);
  return [...own, ...shared];
}

/** The same as lists show them. */
export const courseRows = (school: School, org: Org) =>
  coursesOf(school, org).map((course) => ({ ...course, shared: course.org_id !== org.id }));

/**
 * Used by update and delete. A shared course is caught first, so that the campus is told why; all
 * other ids are left to `find`.
 */
function ownCourse(school: School, org: Org, id: number) {
  if (coursesOf(school, org).some((one) => one.id === id && one.org_id !== org.id)) {
    throw new Refusal('共享课程只能由总部修改');
  }
  return find(school, org, 'courses', id);
}

export const resourceRoutes = writtenBy(setsUp, {
  'GET /course/list': answer<typeof Api.getOrgCourses>((school, _params, { org }) => {
    const family = familyOf(school, org).map(({ id }) => id);
    // Takes in the classes of the whole family, because a shared course can be taught at several
    // campuses.
    const classes = school.classes.filter(({ org_id }) => family.includes(org_id));
    return {
      courses: courseRows(school, org).map((course) => {
        // The two counts differ in scope: `class_count` has only this org's open classes,
        // `all_class_count` also closed ones and those of the family. With 3 classes here, one of
        // them closed, and 2 elsewhere, they are 2 and 5.
        const all = classes.filter((one) => one.course?.id === course.id);
        const class_count = all.filter((one) => one.org_id === org.id && !one.closed).length;
        return { ...course, class_count, all_class_count: all.length };
      }),
    };
  }),
  'POST /course/add': answer<typeof Api.requestOrgCourseAdd>((school, { name, note }, { org }) => {
    if (!name) throw new Refusal('请输入课程名称');
    school.courses.push({ id: nextId(school, 'courses'), org_id: org.id, name, note });
  }),
  'POST /course/update': answer<typeof Api.requestOrgCourseUpdate>(
    (school, { id, name, note }, { org }) => {
      if (!name) throw new Refusal('请输入课程名称');
      // ownCourse throws before anything is assigned. A note that wasn't sent is cleared.
      Object.assign(ownCourse(school, org, id), { name, note });
    },
  ),
  'POST /course/delete': answer<typeof Api.requestOrgCourseDelete>((school, { id }, { org }) => {
    const course = ownCourse(school, org, id);
    pull(school.courses, [course]);
    // Goes through the classes of all orgs, not just this one, since campuses may use a course of
    // the headquarters. Otherwise they would go on showing a deleted course.
    for (const one of school.classes) if (one.course === course) one.course = undefined;
  }),

  'GET /classroom/list': answer<typeof Api.getClassroomList>((school, _params, { org }) => ({
    classrooms: school.classrooms.filter(heldBy(school, org)),
    show_learning_station: true,
  })),
  'GET /classroom/fields': answer<typeof Api.getClassroomFields>(() => ({
    fields: ['name', 'learning_station_id', 'note', 'attachments'].map((field_key) => ({
      field_key,
    })),
  })),
  'POST /classroom/add.json': answer<typeof Api.requestAddClassroom>((school, sent, { org }) => {
    // classroomOf runs while the record is being built, so a refused form adds no classroom.
    school.classrooms.push({
      id: nextId(school, 'classrooms'),
      org_id: org.id,
      ...classroomOf(school, org, sent),
    });
  }),
  'POST /classroom/update.json': answer<typeof Api.requestEditClassroom>(
    (school, { classroom_id, ...sent }, { org }) => {
      const classroom = find(school, org, 'classrooms', classroom_id);
      // Replaces the form's values but keeps the same object with its id and org, so whatever
      // refers to the classroom sees the change.
      Object.assign(classroom, classroomOf(school, org, sent));
    },
  ),
  'POST /classroom/delete.json': answer<typeof Api.requestDeleteClassroom>(
    (school, { classroom_id }, { org }) => {
      const classroom = find(school, org, 'classrooms', classroom_id);
      pull(school.classrooms, [classroom]);
      classroom.deleted = true; // for the classes and lessons that still name it
    },
  ),

  'GET /learning_station/list': answer<typeof Api.getLearningStationList>(
    (school, _params, { org }) => ({
      learning_stations: school.stations.filter(heldBy(school, org)).map((station) => ({
        ...station,
        classroom_count: school.classrooms.filter((one) => one.learning_station === station).length,
      })),
    }),
  ),
  'POST /learning_station/add.json': answer<typeof Api.requestAddLearningStation>(
    (school, sent, { org }) => {
      // The form's values can't overwrite `id` or `org_id`, because stationOf returns just its
      // four named keys.
      school.stations.push({ id: nextId(school, 'stations'), org_id: org.id, ...stationOf(sent) });
    },
  ),
  'POST /learning_station/update.json': answer<typeof Api.requestEditLearningStation>(
    (school, { learning_station_id, ...sent }, { org }) => {
      Object.assign(find(school, org, 'stations', learning_station_id), stationOf(sent));
    },
  ),
  'POST /learning_station/delete.json': answer<typeof Api.requestDeleteLearningStation>(
    (school, { learning_station_id }, { org }) => {
      const station = find(school, org, 'stations', learning_station_id);
      pull(school.stations, [station]);
      // Unlike a deleted classroom, which stays named where it was used, a deleted station is
      // taken off its classrooms.
      for (const one of school.classrooms) {
        if (one.learning_station === station) one.learning_station = undefined;
      }
    },
  ),
});

/**
 * Takes the form's type from the app's own request function, so a changed parameter there shows up
 * here as a type error.
 */
type Sent<Call extends (params: never) => unknown> = Parameters<Call>[0];

/** The whole form: what it doesn't name is none. */
function classroomOf(school: School, org: Org, sent: Sent<typeof Api.requestAddClassroom>) {
  // Only these four are picked; anything else in the request is not stored.
  const { name, note, attachments, learning_station_id } = sent;
  if (!name) throw new Refusal('请输入教室名字');
  // No station id means no station, so leaving it out of an update detaches the classroom. An id
  // that is given is looked up, and the object itself is stored.
  return {
    name,
    note,
    attachments: keptAttachments(attachments),
    learning_station: learning_station_id
      ? find(school, org, 'stations', learning_station_id)
      : undefined,
  };
}
/**
 * The address is as necessary as the name here; only the note and the attachments may be missing.
 */
function stationOf({ attachments, ...sent }: Sent<typeof Api.requestAddLearningStation>) {
  const { name, address, note } = sent;
  if (!name || !address) throw new Refusal('请填写名称和地址');
  return { name, address, note, attachments: keptAttachments(attachments) };
}
