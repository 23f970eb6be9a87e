import dayjs from 'dayjs';
import 'dayjs/locale/zh-cn';

dayjs.locale('zh-cn'); // its weeks begin on Monday

/** Take it from here, so that weeks begin on Monday everywhere. */
export { dayjs };
