import { useLocalSearchParams } from 'expo-router';
import { ChatScreen } from '@/activity/ChatScreen';

export default function ChatRoute() {
  const { chatId, support } = useLocalSearchParams<{ chatId?: string; support?: string }>();
  return <ChatScreen chatId={chatId} support={support} />;
}
