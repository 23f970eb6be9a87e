/*
 * A list of rows, each of which opens one kind of dialog when pressed: a confirmation, a menu of
 * actions, a lesson question, a wheel and a month picker. An answer either goes straight into a
 * toast or is kept in state, from where its row shows it as the current value.
 */
import { useState } from 'react';
import { toast } from '../app/NativeUtils/feedback';
import { ask } from '../common/ask';
import { chooseAction } from '../common/choose';
import { chooseOnWheel } from '../common/chooseOnWheel';
import { ListRow } from '../common/controls/ListRow';
import { Rows } from '../common/controls/Rows';
import { chooseMonth } from '../common/time/chooseMonth';
import { askRange } from '../lessons/askRange';

/**
 * Both the wheel's options and the row's labels. A choice is stored as an index into this list, so
 * reordering it changes what a stored number means.
 */
const PLACES = ['不保留', '1位小数', '2位小数'];

/** What the system's own dialogs ask. */
export function Questions() {
  // Year and month as text. The picker opens on it, and its answer replaces it without a fallback.
  const [month, setMonth] = useState('2027-03');
  // An index, not a label: 1 shows "1位小数".
  const [place, setPlace] = useState(1);
  return (
    <Rows>
      <ListRow title="删除" onPress={async () => (await ask('确定删除?')) && toast('已删除')} />
      <ListRow
        title="更多操作"
        onPress={() =>
          chooseAction(
            { 编辑: () => toast('编辑'), 删除: () => toast('删除') },
            { title: '更多操作' },
          )
        }
      />
      <ListRow title="修改课节" onPress={async () => toast((await askRange('normal')) ?? '')} />
      <ListRow
        title="小数位数"
        value={PLACES[place]}
        onPress={async () =>
          setPlace(await chooseOnWheel({ title: '小数位数', options: PLACES, chosen: place }))
        }
      />
      <ListRow
        title="月份"
        value={month}
        onPress={async () => setMonth(await chooseMonth(month))}
      />
    </Rows>
  );
}
