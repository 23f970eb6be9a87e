/*
 * Keeps a list of sources that can be added to and removed from, showing two ways to offer
 * removal. Both ways lead to the same function, which asks first and drops the name only on a yes.
 * The list lives in local state alone.
 */
import { useState } from 'react';
import { ask } from '../common/ask';
import { chooseAction } from '../common/choose';
import { AddRow } from '../common/controls/AddRow';
import { ListRow } from '../common/controls/ListRow';
import { RemoveButton } from '../common/controls/RemoveButton';
import { Rows } from '../common/controls/Rows';

/** What staff keep: rows open a menu, or bear a mark. */
export function Deleting() {
  const [names, setNames] = useState(['抖音', '朋友介绍', '地推']);
  async function remove(name: string) {
    if (await ask('确认删除？')) setNames(names.filter((one) => one !== name));
  }
  // Position picks the form: the first row opens a menu, the later ones bear a remove button. If
  // 抖音 is removed, 朋友介绍 moves up to first place and changes to the menu form.
  return (
    <Rows>
      {names.map((name, place) =>
        place ? (
          <ListRow
            key={name}
            left={<RemoveButton label={`删除${name}`} onPress={() => remove(name)} />}
            title={name}
          />
        ) : (
          <ListRow
            key={name}
            title={name}
            hideArrow
            onPress={() => chooseAction({ 删除: () => remove(name) })}
          />
        ),
      )}
      <AddRow title="新增来源" onPress={() => setNames([...names, `来源${Date.now() % 1000}`])} />
    </Rows>
  );
}
