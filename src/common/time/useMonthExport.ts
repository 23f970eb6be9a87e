import { shareExportFile } from '../../app/NativeUtils/files';
import { dayjs } from '../CommonUtils/dayjs';
import { useOneAtATime } from '../form/useOneAtATime';
import { chooseMonth } from './chooseMonth';

/** Shares a spreadsheet of the month that the user picks; it is asked for by its first moment. */
export function useMonthExport(request: (params: { start_ts: number }) => Promise<unknown>) {
  const share = useOneAtATime(async (month: string) =>
    shareExportFile(await request({ start_ts: dayjs(month).unix() })),
  );
  return async () => {
    const last = dayjs().format('YYYY-MM');
    share(await chooseMonth(last, { title: '选择导出月份', last }));
  };
}
