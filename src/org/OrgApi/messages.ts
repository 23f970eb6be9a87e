import { post } from '../../app/api';
import type { JoinedIds } from '../../common/JoinedIds';

/** Tells the server which push messages were seen. */
export const requestAppMessages = (params: { read_message_ids: JoinedIds }) =>
  post('/org/app_messages', params);
/** Tells it that one was opened. */
export const requestAppMessagesClick = (msg_id: number) =>
  post('/org/app_messages/click.json', { msg_id });
