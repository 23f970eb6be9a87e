/** Chinese for the texts that go by a key; all others are written in Chinese. */
export const chinese: Record<string, string> = {
  sign_empty_text: '今天没有安排课节\n请到班级界面安排课节',
  class_empty_text: '您还没有创建班级',
  week_1: '一',
  week_2: '二',
  week_3: '三',
  week_4: '四',
  week_5: '五',
  week_6: '六',
  week_7: '日',
  change_language_alert: '切换后需要重启App\n确定切换成"简体中文"?',
};
