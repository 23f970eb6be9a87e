import type { PageName } from '../../app/pageTable';

/** What the talk is about, as its host knows it. It goes to the agent as it is. */
export interface AgentContext {
  lesson_id?: number;
  class_id?: number;
}

export interface AgentLink {
  text: string;
  /** The agent does something. It comes before an address. */
  action?: string;
  url?: string;
}
export interface AgentOption {
  id: number;
  label: string;
  description?: string;
  disabled?: boolean;
}
export interface FormField {
  name: string;
  label: string;
  /** Any other type isn't drawn. */
  type: 'text' | 'phone' | 'number' | 'textarea' | 'switch' | (string & {});
  placeholder?: string;
  required?: boolean;
  default_value?: string | number | boolean;
  validation?: {
    /** A regular expression. */
    pattern?: string;
    /** Of numbers. */
    min?: number;
    max?: number;
    /** Said in place of what the app would say. */
    message?: string;
  };
}
export interface AgentStudent {
  id: number;
  name?: string;
  avatar?: string;
  phone?: string;
}
export interface AgentCard {
  id: number;
  name: string;
  remain_count?: number;
  unit?: string;
  expire_date?: string;
  disabled?: boolean;
  disabled_reason?: string;
}
/** What the user can go on with once something has been done. */
export interface ResultAction {
  type: 'refresh_page' | 'refresh_list' | 'navigate' | 'close' | (string & {});
  target?: PageName;
  params?: object;
}

/** What the agent says, by type. */
export interface AgentContents {
  text: { message?: string; links?: AgentLink[] };
  options: {
    title?: string;
    description?: string;
    options?: AgentOption[];
    allow_multiple?: boolean;
    required?: boolean;
  };
  form: { title?: string; description?: string; fields?: FormField[]; submit_text?: string };
  student_picker: {
    title?: string;
    search_placeholder?: string;
    allow_multiple?: boolean;
    filter?: { class_id?: number; exclude_ids?: number[] };
    preselected_ids?: number[];
  };
  card_picker: { title?: string; student_id?: number; filter?: object };
  confirm: {
    title?: string;
    message?: string;
    confirm_text?: string;
    cancel_text?: string;
    type?: 'info' | 'warning' | 'danger';
    /** Goes back to the agent with a yes. */
    action_data?: unknown;
  };
  action_result: {
    success?: boolean;
    title?: string;
    message?: string;
    details?: { label: string; value: string }[];
    actions?: ResultAction[];
  };
  loading: { message?: string };
}
export type AgentResponse = {
  [Type in keyof AgentContents]: { type: Type; content?: AgentContents[Type] };
}[keyof AgentContents];

interface Selection<Type, Data> {
  type: 'selection';
  component_type: Type;
  selected_ids: number[];
  selected_data: Data;
}
export type FormData = Record<string, string | number | boolean>;
/** What the user says: typed, or done on what the agent has shown. */
export type AgentMessage =
  | { type: 'text'; content: string }
  | Selection<'options', AgentOption[]>
  | Selection<'student_picker', AgentStudent[]>
  | Selection<'card_picker', AgentCard>
  | { type: 'form_submit'; component_type: 'form'; form_data: FormData }
  | { type: 'confirm'; component_type: 'confirm'; confirm_result: false }
  | { type: 'confirm'; component_type: 'confirm'; confirm_result: true; action_data?: unknown }
  | { type: 'link_action'; action: string; data: AgentLink };

/** For the app itself: the agent doesn't hear of it. */
export interface ResultAnswer {
  type: 'action_result_action';
  action: ResultAction;
}
