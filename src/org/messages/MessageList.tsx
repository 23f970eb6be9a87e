/*
 * Lists the messages that the phone keeps, with a banner on top if notifications are off. Loading
 * fetches both at once and, half a second later, reports the unread ones among the loaded messages
 * to the server. Tapping a card marks it as read in the page's data and opens its details if it
 * has some. The two are separate: the report doesn't touch the badges.
 */
import Inbox from 'lucide-react-native/icons/inbox';
import { getNotifyAuthorized } from '../../app/NativeUtils/device';
import { hideLoading, showLoading } from '../../app/NativeUtils/feedback';
import {
  getMessages,
  getUnreadMessages,
  openMessageDetail,
  type PushMessage,
} from '../../app/NativeUtils/messages';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { useStable } from '../../app/useStable';
import { List } from '../../common/list/List';
import { useLoad } from '../../common/load/useLoad';
import { requestAppMessages, requestAppMessagesClick } from '../OrgApi/messages';
import { canOpen, MessageCard, type MessageRow, TapMessage } from './MessageCard';
import { NotifyBanner } from './NotifyBanner';

/** Tells the server what the user has seen. Messages that came in since aren't among it. */
async function markSeen(shown: PushMessage[]) {
  // Asked for again here, as some of the messages may have been read since they were loaded. With
  // 3, 2 and 1 shown and 4 and 3 unread, only 3 is reported.
  const unread = await getUnreadMessages();
  const ids = unread.map(({ id }) => id).filter((id) => shown.some((one) => one.id === id));
  if (ids.length) await requestAppMessages(ids);
}

/** What the phone has received for the user at work. */
export default function MessageList() {
  const { data, change } = useLoad(
    async () => {
      showLoading();
      const [messages, isNotified] = await Promise.all([getMessages(), getNotifyAuthorized()]);
      hideLoading();
      setTimeout(markSeen, 500, messages); // also when the page has been left by then
      // The place is taken before messages without title and text are dropped, so it is the
      // position in the full list and stays unique: if the first of two is dropped, the other
      // keeps place 1.
      const rows = messages
        .map((message, place) => ({ place, message }))
        .filter(({ message: { content } }) => content.title || content.body);
      return { rows, isNotified };
    },
    { again: false },
  );

  // The row is found by its place, not by an id, which may be missing. It is marked before the
  // check below, so a message without details loses its badge too.
  const tap = useStable(({ place, message }: MessageRow) => {
    const read = { ...message, status: true };
    change(({ rows, ...rest }) => ({
      ...rest,
      rows: rows.map((one) => (one.place === place ? { place, message: read } : one)),
    }));
    if (!canOpen(message)) return;
    if (IS_ANDROID && message.id) requestAppMessagesClick(message.id);
    openMessageDetail(read);
  });

  return (
    <Page>
      {data && (
        <TapMessage value={tap}>
          <List
            sections={[{ title: '', rows: data.rows }]}
            id={({ place }) => place}
            row={MessageCard}
            top={data.isNotified ? undefined : <NotifyBanner />}
            empty={<Picture icon={Inbox} text={EMPTY} />}
          />
        </TapMessage>
      )}
    </Page>
  );
}

/**
 * Declared below the component, which is fine because it is read only when the page renders, after
 * the module has run.
 */
const EMPTY = '学员请假、约课等提醒会发到这里，\n目前你还没有相关消息';
