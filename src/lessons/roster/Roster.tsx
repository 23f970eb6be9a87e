/*
 * Draws a loaded list of people as a scrolling page that can be pulled to refresh. Loaded passes
 * the reply on once there is one, the caller's rows function turns it into rows, and their number
 * decides between the list and a picture with the empty text.
 */
import Users from 'lucide-react-native/icons/users';
import type { ReactNode } from 'react';
import { Picture } from '../../app/Picture';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import type { useLoad } from '../../common/load/useLoad';

interface Props<Reply> {
  reply: ReturnType<typeof useLoad<Reply>>;
  /** A row for each of them. */
  rows: (reply: Reply) => ReactNode[];
  /** Explains the rows. */
  note?: string;
  empty: string;
}

/** The body of a page of people around a lesson's roll call. */
export const Roster = <Reply,>({ reply, rows, note, empty }: Props<Reply>) => (
  <Loaded {...reply}>
    {(data) => {
      // Built before the choice below, so an empty reply shows neither the note nor an empty block
      // of rows.
      const shown = rows(data);
      return (
        <Scroll refreshing={reply.refreshing} pull={reply.pull}>
          {shown.length ? (
            <>
              {!!note && <FormNote>{note}</FormNote>}
              <Rows>{shown}</Rows>
            </>
          ) : (
            <Picture icon={Users} text={empty} />
          )}
        </Scroll>
      );
    }}
  </Loaded>
);
