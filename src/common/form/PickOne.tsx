/*
 * Shows loaded rows as options and hands the pressed one to the caller before leaving the page.
 * Loaded gets the loading props as they are and calls back with the rows; an empty list shows a
 * picture instead. Nothing is kept here: the mark comes from chosen alone.
 */
import Inbox from 'lucide-react-native/icons/inbox';
import type { ComponentProps, ReactElement } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { getUserNameStr } from '../CommonUtils/getUserNameStr';
import { Avatar } from '../controls/Avatar';
import { OptionRow } from '../controls/OptionRow';
import { Rows } from '../controls/Rows';
import { Loaded } from '../load/Loaded';
import { Scroll } from './Scroll';

/**
 * PickOne draws the children itself, so callers can't pass them.
 */
type Loading<Item> = Omit<ComponentProps<typeof Loaded<Item[]>>, 'children'>;

interface Row {
  id: string | number;
  name?: string;
  /**
   * The key's presence decides, not its value: a row with an undefined avatar_uri still gets an
   * Avatar.
   */
  avatar_uri?: string;
}

interface Props<Item extends Row> extends Loading<Item> {
  /**
   * Compared with ===, so 5 doesn't mark a row whose id is "5".
   */
  chosen?: Item['id'];
  /** Above the rows. */
  top?: ReactElement | false;
  /** Gets the row, and the page is left. */
  onPick?: (row: Item) => void;
}

/** A page that hands one of its rows back. */
export function PickOne<Item extends Row>({ chosen, top, onPick, ...loaded }: Props<Item>) {
  const goBack = useGoBack();
  return (
    <Page>
      <Loaded {...loaded}>
        {(rows) => (
          <Scroll>
            {top}
            {!rows.length && <Picture icon={Inbox} text="暂无数据" />}
            <Rows>
              {rows.map((row) => (
                <OptionRow
                  key={row.id}
                  left={'avatar_uri' in row && <Avatar size={30} uri={row.avatar_uri} />}
                  name={getUserNameStr(row)}
                  chosen={row.id === chosen}
                  onPress={() => {
                    // Not awaited: the page is left even while the caller is still working.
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
 * The name is the id as well, so names must be unique, and chosen is then a name.
 */
export const named = (names: string[] = []) => names.map((name) => ({ id: name, name }));
