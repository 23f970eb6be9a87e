/** Local time as "2026-09-20 10:30", which is how Swedes write it. */
export const dateText = (date: Date) => date.toLocaleString('sv').slice(0, 16);

/** "09月21日 星期一 18:00" */
export const withWeekday = (date: Date) => {
  const weekday = date.toLocaleDateString('zh-CN', { weekday: 'long' });
  return dateText(date).replace(/^.{4}-(..)-(..)/, `$1月$2日 ${weekday}`);
};
