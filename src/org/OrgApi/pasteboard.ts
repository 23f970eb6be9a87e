import { get, LOADING } from '../../app/api';

/** What the org wants said beside something that is shared. */
export const getOrgPasteboardContent = (params: { refer_type: 'wechat_mass' }) =>
  get<{ pasteboard_content?: { content?: string } }>('/org/pasteboard_content', params, LOADING);
