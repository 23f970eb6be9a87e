import { get, LOADING } from '../../app/api';

/** The org's own place in WeChat Work; without all three it has none. */
export interface WechatWorkAgent {
  corpid?: string;
  agentid?: string;
  schema?: string;
}
export const getWechatWorkAgentInfo = () =>
  get<WechatWorkAgent>('/wechat_work/self_agent_info', {}, LOADING);
