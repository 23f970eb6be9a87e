/*
 * Strips a school of its trade: the books come back empty in a new object, while fields not
 * replaced here are shared with the school passed in.
 */
import type { School } from '../school/School';
import { timeOf } from '../school/sample/dates';
import { sampleSchool } from '../school/sample/sampleSchool';

/** A school, such as the sample, before anybody has bought anything. */
export function emptyBooks(school = sampleSchool({ students: 4 })): School {
  // Both goods start from this base and take the ids 1 and 2 from their place.
  const sundry = { org_id: 3, unit: '件', unit_amount: 5_000 };
  return {
    ...school,
    cards: [],
    purchases: [],
    deductions: [],
    orders: [],
    refunds: [],
    payments: [],
    sundries: ['舞蹈服', '画材包'].map((title, place) => ({ ...sundry, id: place + 1, title })),
    stock: [],
    points: [],
    closed_until: timeOf(0),
  };
}
