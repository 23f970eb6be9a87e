/*
 * Lets someone write a note and pick pictures, then hands both either to `save`, which sends them,
 * or to `onDone`, which gets the items as they are. The text is state of this component, while the
 * pictures stay in the attachments editor and are read through its ref on submit. The page goes
 * back last, so each early return leaves it open with what was typed.
 */
import { useRef, useState } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import {
  CommonEditAttachmentsView,
  imageType,
} from '../../common/attachments/CommonEditAttachmentsView';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { removeLocalAttachments } from '../../common/attachments/removeLocalAttachments';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { LongText } from '../../common/form/LongText';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import type { Note, SentNote } from './Note';

interface Props extends Note {
  /** Sends the note at once, unless it says false. */
  save?: (sent: SentNote) => Promise<unknown>;
  /** Otherwise gets it, for a form that sends it later. */
  onDone?: (note: Required<Note>) => void;
}

/** The page on which a note is written, whatever it belongs to. */
export function NoteForm({ save, onDone, ...given }: Props) {
  const goBack = useGoBack();
  const editor = useRef<AttachmentsEditor>(null);
  const [note, setNote] = useState(given.note ?? '');

  const submit = useSubmit(async () => {
    const items = editor.current?.getAttachments() ?? [];
    const attachments = getParamsAttachments(items);
    // With a picture still loading there is nothing to send, so the page stays open.
    if (!attachments) return;
    if (save) {
      // Just a strict `false` stops here; `undefined` counts as sent. A rejected save also skips
      // the steps below.
      if ((await save({ note, attachments })) === false) return;
      // Comes after the save, so that a refused one still has its local items for another try.
      // With `onDone` they are kept, because the other form now holds them.
      removeLocalAttachments(items);
    } else onDone?.({ note, attachments: items });
    goBack();
  });

  return (
    <Page dropsTyped right={<HeaderButton title="确定" onPress={submit} />}>
      <Scroll>
        <LongText placeholder="请输入备注(仅机构内可见)" value={note} onChange={setNote}>
          <CommonEditAttachmentsView
            ref={editor}
            attachments={given.attachments}
            supportSelectTypes={[imageType]}
          />
        </LongText>
      </Scroll>
    </Page>
  );
}
