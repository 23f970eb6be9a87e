/** The English names of the staff roles. */
export const roles: Record<string, string> = {
  校长: 'Principal',
  教务: 'Academic Affairs',
  老师: 'Teacher',
  课程顾问: 'Course Consultant',
  总校长: 'Headmaster',
  区域校长: 'Area Headmaster',
  总校长助理: 'Assistant to the Headmaster',
  区域校长助理: 'Assistant to the Area Headmaster',
};
