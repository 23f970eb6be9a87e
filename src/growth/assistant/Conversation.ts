import { useSyncExternalStore } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { createAgentSession, sendAgentMessage } from './AgentApi';
import type { AgentContext, AgentMessage, AgentResponse } from './AgentResponse';
import type { Kept } from './useKept';

export interface Entry {
  id: number;
  /** What the user has typed, or else what the agent has said. */
  text?: string;
  response?: AgentResponse;
  /** What the user has filled in so far. */
  kept: Kept;
  /** Each view is answered once; after a failure it can be again. */
  answered?: boolean;
}

export interface Talk {
  entries: Entry[];
  /** A typed turn waits for its reply. */
  busy: boolean;
}

const GREETING = `你好！我是智能助手，可以帮你解决课节相关的问题。

例如：
• 将某个学员加到这节课
• 给学员签到
• 查询课节信息

请告诉我你需要什么帮助？`;

const saying = (message: string): AgentResponse => ({ type: 'text', content: { message } });

/** A talk with the agent. It outlasts the panel that shows it. */
export class Conversation {
  private talk: Talk = { entries: [], busy: false };
  private session?: Promise<string>;
  private count = 0;
  private readonly listeners = new Set<() => void>();
  /** What is being typed. */
  readonly input: Kept = {};

  constructor(readonly context: AgentContext) {}

  /** Once there is a session, the agent has introduced itself. */
  async start() {
    if (this.session) return;
    try {
      await this.open();
      this.add({ response: saying(GREETING) });
    } catch {
      toast('初始化助手失败，请重试');
    }
  }

  async type(content: string) {
    if (!content || this.talk.busy) return;
    this.add({ text: content });
    this.change({ busy: true });
    await this.send({ type: 'text', content });
    this.change({ busy: false });
  }

  /** What the user has done on a view. */
  async answer({ id }: Entry, message: AgentMessage) {
    if (this.talk.entries.some((one) => one.id === id && one.answered)) return;
    this.mark(id, true);
    if (!(await this.send(message))) this.mark(id, false);
  }

  /** Tells whether the agent has heard it. */
  private async send(message: AgentMessage) {
    const id = this.add({ response: { type: 'loading', content: { message: '正在处理...' } } });
    const reply = await this.open()
      .then((session_id) => sendAgentMessage({ session_id, message, context: this.context }))
      .catch(() => undefined);
    this.change({ entries: this.talk.entries.filter((one) => one.id !== id) });
    const response = reply ? reply.response : saying('抱歉，处理请求时遇到问题，请稍后重试。');
    if (response) this.add({ response });
    return !!reply;
  }

  /** The next turn, too, begins a session that hasn't come about. */
  private open() {
    this.session ??= createAgentSession(this.context).then(
      ({ session_id }) => session_id,
      (error) => {
        this.session = undefined;
        throw error;
      },
    );
    return this.session;
  }

  private add(entry: Pick<Entry, 'text' | 'response'>) {
    const id = ++this.count;
    this.change({ entries: [...this.talk.entries, { ...entry, id, kept: {} }] });
    return id;
  }
  private mark(id: number, answered: boolean) {
    const mark = (one: Entry) => (one.id === id ? { ...one, answered } : one);
    this.change({ entries: this.talk.entries.map(mark) });
  }
  private change(fresh: Partial<Talk>) {
    this.talk = { ...this.talk, ...fresh };
    for (const tell of this.listeners) tell();
  }

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };
  readonly now = () => this.talk;
}

export const useTalk = ({ subscribe, now }: Conversation) => useSyncExternalStore(subscribe, now);
