import { useUid } from '@/services/session';
import { DirectChatScreen } from './direct-chat/DirectChatScreen';
import { SupportChatScreen } from './support-chat/SupportChatScreen';

/** The support chat, unless the address names a direct one. Nothing of a conversation outlives it or its user. */
export function ChatScreen({ chatId, support }: { chatId?: string; support?: string }) {
  const uid = useUid();
  if (support === 'true' || !chatId) return <SupportChatScreen key={uid} />;
  return <DirectChatScreen key={`${uid} ${chatId}`} chatId={chatId} />;
}
