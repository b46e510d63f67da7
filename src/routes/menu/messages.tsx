import { MessagesScreen } from '@/activity/conversations/MessagesScreen';

export default function MessagesRoute() {
  return <MessagesScreen />;
}
