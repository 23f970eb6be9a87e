import { TimeRow } from './TimeRow';

interface Times {
  /** "HH:mm", or nothing yet. */
  start: string;
  end: string;
}

interface Props {
  /** "YYYY-MM-DD": the day that both are on. */
  day: string;
  value: Times;
  /** What "开始时间" and "结束时间" are asked for with. */
  asks?: string;
  /** Said while there is no day yet. */
  askDay?: string;
  onChange: (times: Times) => void;
}

/** Two rows that ask from when to when something is to be. `spanOf` checks what they bring. */
export const SpanRows = ({ value, asks = '上课', onChange, ...day }: Props) => (
  <>
    <TimeRow
      label="开始时间"
      placeholder={`${asks}开始时间`}
      {...day}
      value={value.start}
      other={value.end}
      onChange={(start) => onChange({ ...value, start })}
    />
    <TimeRow
      label="结束时间"
      placeholder={`${asks}结束时间`}
      {...day}
      value={value.end}
      other={value.start}
      onChange={(end) => onChange({ ...value, end })}
    />
  </>
);
