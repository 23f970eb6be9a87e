import { choose } from '../../common/choose';
import { DaysFilter, daysIn, FilterLine } from '../frame/DaysFilter';
import type { PerfQuery, TeacherType } from './TeacherPerformanceApi';

const TYPES: { type: TeacherType; name: string }[] = [
  { type: '', name: '全部' },
  { type: 'main', name: '授课老师' },
  { type: 'assistant', name: '助教' },
];

/** What it begins with. */
export const thisMonth = (): PerfQuery => ({ ...daysIn('thisMonth'), filter_teacher_type: '' });

interface Props {
  query: PerfQuery;
  /** Only when it is another one. */
  onChange: (query: PerfQuery) => void;
  /** What the reply offers. */
  offers?: { show_teacher_type?: boolean };
}

/** The days that teachers are compared for, and what they were in their lessons. */
export function PerfFilter({ query, onChange, offers }: Props) {
  async function chooseType() {
    const chosen = TYPES[await choose(TYPES.map(({ name }) => name))];
    if (chosen && chosen.type !== query.filter_teacher_type) {
      onChange({ ...query, filter_teacher_type: chosen.type });
    }
  }
  const chosen = TYPES.find(({ type }) => type === query.filter_teacher_type);
  return (
    <DaysFilter days={query} onChange={(days) => onChange({ ...query, ...days })}>
      {offers?.show_teacher_type && (
        <FilterLine caption="老师角色：" name={chosen?.name ?? ''} onPress={chooseType} />
      )}
    </DaysFilter>
  );
}
