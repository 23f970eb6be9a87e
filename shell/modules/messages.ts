/*
 * Serves a fixed list of messages and remembers which of them each person has read. The read ids
 * lie as text in the store, under a key with the profile's id, and status is worked out from them
 * at every call. Marking messages as read adds to that text and tells the app the new count.
 * Opening one leads to a web page or to a window of the app.
 */
import type { PushMessage } from '../../src/app/NativeUtils/messages';
import type { PublicModule } from '../../src/app/NativeUtils/Native';
import { openWindow } from '../windows/windows';
import { openWebPage } from './onDemand';
import { readStore, readText, writeText } from './store';
import { tell } from './tell';

/** The pages that messages lead to, by type. Others carry the address of a web page. */
const PAGES: Record<string, string | undefined> = { ask_for_leave: 'ask_for_leave' };
const WEB = 'station_message';

/**
 * Taken once when the module loads, so all messages bear the same time.
 */
const now = Math.floor(Date.now() / 1000);

/** No push service reaches a page, so everybody finds these, of today: an org may be no older. */
const MESSAGES: PushMessage[] = [
  {
    id: 3,
    content: { title: '请假申请', body: '学员的请假申请都在这里，点开即可处理。' },
    extras: { type: 'ask_for_leave', msg_time: now },
  },
  {
    id: 2,
    content: { title: '隐私政策', body: '我们怎样保护学员和老师的个人信息。' },
    extras: { type: WEB, redirect_url: '/privacy.html', msg_time: now },
  },
  {
    id: 1,
    content: { title: '欢迎使用Tovrel', body: '学员请假、约课等提醒会发到这里。' },
    extras: { type: '', msg_time: now },
  },
];

/**
 * Worked out at each call, so another login sees its own read messages at once.
 */
const readKey = () => `read_messages:${readStore('profile')?.id ?? 0}`;

function messages() {
  // The ids are compared as text: with "3,1" stored, messages 3 and 1 have a true status and 2 is
  // unread.
  const read = readText(readKey()).split(',');
  return MESSAGES.map((message) => ({ ...message, status: read.includes(String(message.id)) }));
}
const unread = () => messages().filter(({ status }) => !status);

export const messageModule = {
  getMessages: (callback) => callback(JSON.stringify(messages())),
  getUnreadMessages: (callback) => callback(JSON.stringify(unread())),
  updateMessagesStatus(ids) {
    // Ids are added without a look at those already there; a repeated one changes nothing, as only
    // its presence counts. Writing has to come before the count below, which reads the store
    // again.
    writeText(readKey(), [readText(readKey()), ...JSON.parse(ids)].join(','));
    tell('refreshMessageCount', { count: unread().length });
  },
  refreshUnReadMsgCount: (callback) => callback(unread().length),
  includesMessageType: (type) => (type === WEB || PAGES[type] ? '1' : '0'),
  openMessageDetail(json) {
    const { content, extras }: PushMessage = JSON.parse(json);
    // An address goes before the type; only a message without one is looked up in PAGES.
    if (extras.redirect_url) openWebPage(extras.redirect_url, content.title);
    else openWindow({ pageName: PAGES[extras.type] });
  },
} satisfies Partial<PublicModule>;
