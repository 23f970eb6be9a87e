/*
 * Joins the numbers that are filled in; none gives ''.
 */
import type { Student } from '../Student';

export const mobilesText = ({ mobiles = [] }: Pick<Student, 'mobiles'> = {}) =>
  mobiles.flatMap(({ mobile }) => mobile || []).join('，');
