import type { ScrollViewInstance } from 'react-native';
import type { Day } from '../../common/time/Day';

/** Keeps three pages at the same hours: the two beside the one in front follow it, unseen. */
export class SameHours {
  private views = new Map<Day, ScrollViewInstance>();

  constructor(
    /** The first day of the page in front. */
    public front: Day,
    private y: number,
  ) {}

  /** For the `ref` of a page's scroll view. */
  join = (day: Day, view: ScrollViewInstance | null) => {
    if (!view) return;
    this.views.set(day, view);
    view.scrollTo({ y: this.y, animated: false });
    return () => void this.views.delete(day);
  };

  scrolled = (day: Day, y: number) => {
    if (day !== this.front) return; // it has only followed
    this.y = y;
    for (const [other, view] of this.views) {
      if (other !== day) view.scrollTo({ y, animated: false });
    }
  };
}
