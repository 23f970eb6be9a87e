/*
 * Builds a bottom sheet from the given lessons followed by two guest entries, and closes with
 * whichever row is tapped. The rows mix two shapes, so both the sheet and the hook that opens it
 * tell them apart by whether `title` is present.
 */
import type { Closable } from '../../app/useModal';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { ListRow } from '../../common/controls/ListRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import type { FaceScanLesson } from '../FaceScan';

/** Two ways into a lesson that the student isn't in. */
const GUEST = [
  { title: '临时上课', type: 'temp' },
  { title: '临时调课', type: 'temp_shift' },
] as const;

type Choice = FaceScanLesson | (typeof GUEST)[number];

interface Props extends Closable<Choice> {
  lessons: FaceScanLesson[];
}

/** Asks which lesson a scan signs the student in to. */
export const FaceScanRecordRelatedLessonModal = ({ lessons, close }: Props) => (
  <CommonBottomSheet
    title="关联课节签到"
    dataSource={[...lessons, ...GUEST]}
    renderItem={(row: Choice) =>
      'title' in row ? (
        <ListRow title={row.title} onPress={() => close(row)} />
      ) : (
        <ListRow name={row.class?.name} note={spanOf(row)} hideArrow onPress={() => close(row)} />
      )
    }
  />
);

/**
 * Yields an empty note unless both times are truthy, so half a span never shows. A lesson from
 * 09:00 to 10:30 reads "09:00 - 10:30".
 */
const spanOf = ({ start_time, end_time }: FaceScanLesson) =>
  start_time && end_time
    ? `${formatTime(start_time, 'HH:mm')} - ${formatTime(end_time, 'HH:mm')}`
    : '';
