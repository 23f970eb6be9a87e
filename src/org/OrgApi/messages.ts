import { post } from '../../app/api';
import { updateMessagesStatus } from '../../app/NativeUtils/messages';

/** Tells the server which push messages were seen. */
export const requestAppMessages = (ids: number[]) =>
  post('/org/app_messages', { read_message_ids: ids.join() }, undefined, () =>
    updateMessagesStatus(ids),
  );
/** Tells it that one was opened. */
export const requestAppMessagesClick = (msg_id: number) =>
  post('/org/app_messages/click.json', { msg_id });
