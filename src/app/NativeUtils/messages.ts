import { readJson } from './Json';
import { nativePublicModule as shell } from './modules';

/** A push message that the shell keeps. */
export interface PushMessage {
  id: number;
  /** It has been read. */
  status?: boolean;
  content: { title: string; body: string };
  extras: {
    type: string;
    redirect_url?: string;
    attachments?: { url: string }[];
    /** Unix seconds. */
    msg_time?: number;
  };
}

/** A push may have come without its text or whatever goes with it. */
const read = (text: string) =>
  (readJson<Partial<PushMessage>[]>(text) ?? []).map(
    (message): PushMessage => ({
      id: 0,
      ...message,
      content: { title: '', body: '', ...message.content },
      extras: { type: '', ...message.extras },
    }),
  );

export const getMessages = () =>
  new Promise<PushMessage[]>((resolve) => shell.getMessages((json) => resolve(read(json))));
export const getUnreadMessages = () =>
  new Promise<PushMessage[]>((resolve) => shell.getUnreadMessages((json) => resolve(read(json))));

/** Marks messages read. */
export const updateMessagesStatus = (ids: number[]) =>
  shell.updateMessagesStatus(JSON.stringify(ids));
export const openMessageDetail = (message: PushMessage) =>
  shell.openMessageDetail(JSON.stringify(message));
/** Whether the shell can open a message of that type. */
export const includesMessageType = (type: string) => shell.includesMessageType(type) !== '0';

export const refreshUnReadMsgCount = () =>
  new Promise<number>((resolve) => shell.refreshUnReadMsgCount(resolve));
