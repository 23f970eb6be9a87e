import { uniq } from 'es-toolkit';
import type { BookingInfos } from '../StudentCardApi/consumes';

/** Where somebody booked: "羽毛球馆-1号场,2号场". A description begins with the place. */
export function venueText({ venue_name = '', item_descs = [] }: Partial<BookingInfos> = {}) {
  const places = uniq(item_descs.map((desc) => desc.split(' ')[0]).filter(Boolean));
  return places.length ? `${venue_name}-${places.join(',')}` : venue_name;
}
