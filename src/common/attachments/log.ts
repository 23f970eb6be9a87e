/*
 * Sends its messages to the app's log under one shared label.
 */
import { writeLog } from '../../app/NativeUtils/feedback';

export const log = (text: string) => writeLog('edit_attachments_view', text);
