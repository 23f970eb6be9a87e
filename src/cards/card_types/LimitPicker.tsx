/*
 * Loads what can be picked, lets several be ticked and hands the result to the opener before going
 * back. The ticks start from `ids`, and the first row clears them and is itself ticked while none
 * of the offered entries are. The opener hears nothing until the choice is saved, so leaving the
 * page another way changes nothing there.
 */
import type { ReactNode } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { useChosen } from '../../common/sheet/useChosen';

/** What a card type is limited to, with the names in one text. None is no limit. */
export interface Limit {
  ids: number[];
  value: string;
}

/** How the pages that pick a limit are opened. */
export interface LimitPage {
  /** The title. */
  name?: string;
  ids?: number[];
  didSelectFinish?: (limit: Limit) => void;
}

interface Props<Entry> extends LimitPage {
  /** The first row: no limit. */
  all: string;
  load: () => Promise<Entry[] | undefined>;
  /**
   * Extra props for the row of an entry, such as a note or a logo.
   */
  look?: (entry: Entry) => { note?: string; left?: ReactNode };
}

export function LimitPicker<Entry extends { id: number; name: string }>({
  name,
  ids = [],
  didSelectFinish,
  all,
  load,
  look,
}: Props<Entry>) {
  const goBack = useGoBack();
  // A reply without entries becomes an empty array, which is truthy, so the save button still
  // appears.
  const loaded = useLoad(async () => (await load()) ?? [], { again: false });
  const entries = loaded.data ?? [];
  // Only ids are known before the entries have loaded, so the choice starts from bare `{ id }`
  // objects.
  const picked = useChosen<{ id: number }>(ids.map((id) => ({ id })));
  /** Without what is no longer offered. */
  const chosen = picked.chosen.filter(({ id }) => entries.some((entry) => entry.id === id));

  // Hands back only what is still offered: with ids 5 and 9, and 9 gone from the entries, just 5
  // is returned. The ids keep the order of the choice and the names that of the entries, so the
  // two need not line up.
  function save() {
    didSelectFinish?.({
      ids: chosen.map(({ id }) => id),
      value: entries
        .filter(picked.isChosen)
        .map((entry) => entry.name)
        .filter(Boolean)
        .join('、'),
    });
    goBack();
  }

  return (
    <Page title={name} right={loaded.data && <HeaderButton title="保存" onPress={save} />}>
      <Loaded {...loaded}>
        {() => (
          <Scroll>
            <Rows>
              <OptionRow several name={all} chosen={!chosen.length} onPress={picked.clear} />
              {entries.map((entry) => (
                <OptionRow
                  key={entry.id}
                  several
                  name={entry.name}
                  {...look?.(entry)}
                  chosen={picked.isChosen(entry)}
                  onPress={() => picked.toggle(entry)}
                />
              ))}
            </Rows>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
