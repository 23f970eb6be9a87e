import { useState } from 'react';
import { useModal } from '../../app/useModal';
import type { AgentContext } from './AgentResponse';
import { AssistantButton } from './AssistantButton';
import { AssistantPanel, type HostAction } from './AssistantPanel';
import { Conversation } from './Conversation';

interface Props {
  /** What the talk is about. It holds for as long as the page does. */
  context?: AgentContext;
  /** Once something has been done, the user may want to see it on the page. */
  onAction?: (action: HostAction) => void;
}

/** Stands over a page about one lesson, and helps with it. The talk lasts as long as the page. */
export function AgentAssistant({ context = {}, onAction }: Props) {
  const openModal = useModal();
  const [conversation] = useState(() => new Conversation(context));
  return (
    <AssistantButton
      onPress={() => {
        openModal(AssistantPanel, { conversation, onAction });
        conversation.start();
      }}
    />
  );
}
