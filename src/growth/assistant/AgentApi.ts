import { get, LOADING, lookUp, QUIETLY, quietly } from '../../app/api';
import type {
  AgentCard,
  AgentContext,
  AgentMessage,
  AgentResponse,
  AgentStudent,
} from './AgentResponse';

/** Opened again at once, the talk begins anew. */
export const createAgentSession = (context: AgentContext) =>
  lookUp<{ session_id: string }>('/agent/session/new', { context }, LOADING);

/** The talk itself says when it fails. It also sees to it that nothing is answered twice. */
export const sendAgentMessage = (params: {
  session_id: string;
  message: AgentMessage;
  context: AgentContext;
}) => quietly<{ response?: AgentResponse }>('lookUp', '/agent/chat', params);

export const searchStudentsForAgent = (params: {
  keyword: string;
  class_id?: number;
  exclude_ids?: number[];
}) => get<{ students?: AgentStudent[] }>('/agent/search/students', params, QUIETLY);

/** What else the agent's filter names is sent along. */
export const getStudentCardsForAgent = (params: { student_id: number; lesson_id?: number }) =>
  get<{ cards?: AgentCard[] }>('/agent/student/cards', params, QUIETLY);
