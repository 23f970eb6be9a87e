/*
 * Lays out times of day under a heading for each part of the day, below a row for adding one. The
 * pages that use it decide what a row looks like and does; the text of a range and the question
 * before deleting are shared from here, so that those pages word them alike.
 */
import { Fragment, type ReactNode } from 'react';
import { ask } from '../../common/ask';
import { AddRow } from '../../common/controls/AddRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { type DayTimeRange, groupByDayPart } from './DayTimeRange';

interface Props {
  /**
   * May be missing, as in a reply without the list; then just the row for adding is shown.
   */
  ranges?: DayTimeRange[];
  onAdd: () => void;
  /** A row of `Rows`. */
  renderItem: (range: DayTimeRange) => ReactNode;
}

/** Times of day, part by part, and the way to add one. */
export const DayTimeRanges = ({ ranges = [], onAdd, renderItem }: Props) => (
  <Scroll>
    <Rows>
      <AddRow title="增加时间段" onPress={onAdd} />
    </Rows>
    {groupByDayPart(ranges).map(({ title, value }) => (
      <Fragment key={title}>
        <FormNote>{title}</FormNote>
        <Rows>
          {value.map((range) => (
            <Fragment key={range.id}>{renderItem(range)}</Fragment>
          ))}
        </Rows>
      </Fragment>
    ))}
  </Scroll>
);

export const rangeText = ({ start_time, end_time }: DayTimeRange) => `${start_time}-${end_time}`;

/**
 * Only asks. The caller awaits the answer and deletes when it is truthy.
 */
export const askToDelete = () => ask('是否删除当前时间段？', { yes: '删除' });
