import { categories } from '../books/categories';
import { enter } from '../books/entries';
import { keptAttachments } from '../common/attachments';
import type { Org, School } from '../School';
import { dayOf, timeOf } from '../sample/dates';
import { pictureKey } from '../sample/files';

/** Yuan that came in or, below zero, went out, some days from today. */
const ENTRIES: [day: number, time: string, category: string, subject: string, yuan: number][] = [
  [-58, '10:00', '房租物业', '二季度房租', -36_000],
  [-40, '18:20', '兼职课酬', '外聘钢琴老师课酬', -6_200],
  [-33, '09:40', '场地转租', '周末排练厅转租', 1_800],
  [-21, '10:12', '教具耗材', '教具与颜料补货', -1_286.5],
  [-12, '16:05', '活动收入', '亲子手工市集摊位费', 960],
  [-6, '18:30', '兼职课酬', '外聘舞蹈老师课酬', -4_800],
  [-1, '09:20', '装修维护', '二楼舞蹈教室地胶更换尾款', -6_832.46],
];

export function sampleFlow(school: School, { id: org_id }: Org) {
  const own = school.accounts.filter((one) => one.org_id === org_id);
  const account = own.find(({ type }) => type === 'bank') ?? own[0];
  const by = school.staff.find((one) => one.org_id === org_id && one.roles.includes('教务'));
  const entered = ENTRIES.map(([day, time, name, subject, yuan]) => {
    const amount = Math.round(Math.abs(yuan) * 100);
    const category = categories.find((one) => one.name === name)!;
    const inBatches = name === '房租物业';
    const at = timeOf(day, time);
    const ledgers = inBatches
      ? [0, 30, 60].map((later) => ({ recg_time: timeOf(day + later), amount: amount / 3 }))
      : [{ recg_time: timeOf(day), amount }];
    return enter(
      school,
      org_id,
      {
        type: yuan > 0 ? 'income' : 'expense',
        amount,
        account,
        category,
        subject,
        time: at,
        accounting_type: inBatches ? 'multiple' : 'single',
        ledgers,
        ...(name === '装修维护' && {
          note: `验收合格，发票${dayOf(day)}已收`,
          attachments: keptAttachments([{ image: pictureKey('castle') }]),
        }),
      },
      { time: at, by },
    );
  });

  for (const payment of entered.slice(0, -1)) {
    const isFound = payment.entry?.category.name !== '活动收入';
    payment.reconciled = {
      time: timeOf(-2, '17:10'),
      by,
      status: isFound ? 'confirmed' : 'exception',
      note: isFound ? undefined : '现金还未存入账户',
    };
  }
}
