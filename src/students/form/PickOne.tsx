/*
 * Draws a page of rows to pick one from, once they are loaded. The caller spreads the result of
 * its `useLoad` into the props, and all that isn't about picking goes on to `Loaded`, which hands
 * the rows back to be drawn.
 */
import type { ReactElement } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Avatar } from '../../common/controls/Avatar';
import type { Option } from '../../common/controls/Option';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import type { useLoad } from '../../common/load/useLoad';

/**
 * The part of a `useLoad` result that `Loaded` is given here, for a list of rows.
 */
type Loading<Row> = Pick<ReturnType<typeof useLoad<Row[]>>, 'data' | 'error' | 'reload'>;

interface Props<Row extends Option<string | number>> extends Loading<Row> {
  /**
   * Compared with the ids of the rows. If it is left out, no row with an id is marked.
   */
  chosen?: Row['id'];
  /** Above the rows. */
  top?: ReactElement | false;
  /** Gets the row, and the page is left. */
  onPick?: (row: Row) => void;
}

/** A page that hands one of its rows back. */
export function PickOne<Row extends Option<string | number> & { avatar_uri?: string }>({
  chosen,
  top,
  onPick,
  ...loaded
}: Props<Row>) {
  const goBack = useGoBack();
  return (
    <Page>
      <Loaded {...loaded}>
        {(rows) => (
          <Scroll>
            {top}
            <Rows>
              {rows.map((row) => (
                <OptionRow
                  key={row.id}
                  left={'avatar_uri' in row && <Avatar size={30} uri={row.avatar_uri} />}
                  name={row.name}
                  chosen={row.id === chosen}
                  onPress={() => {
                    // The row is handed over before the page is left. Without `onPick` a press
                    // just goes back.
                    onPick?.(row);
                    goBack();
                  }}
                />
              ))}
            </Rows>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * The name doubles as the id, which is the React key and what `chosen` is compared with, so names
 * must not repeat. A missing list gives no rows.
 */
export const named = (names: string[] = []) => names.map((name) => ({ id: name, name }));
