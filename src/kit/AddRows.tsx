/*
 * Shows a list of names held in memory, where pressing the last row appends an alias numbered one
 * past the present length, so the first press adds 别名2.
 */
import { useState } from 'react';
import { AddRow } from '../common/controls/AddRow';
import { ListRow } from '../common/controls/ListRow';
import { Rows } from '../common/controls/Rows';

export function AddRows() {
  const [names, setNames] = useState(['小夏']);
  return (
    <Rows>
      {names.map((name) => (
        <ListRow key={name} title={name} />
      ))}
      <AddRow title="添加别名" onPress={() => setNames([...names, `别名${names.length + 1}`])} />
    </Rows>
  );
}
