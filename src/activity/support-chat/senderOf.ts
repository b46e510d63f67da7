import type { SupportMessageRecord } from '@/records/chats';

export function senderOf({ sender, isBot }: SupportMessageRecord): 'user' | 'assistant' | 'team' {
  if (sender === 'user') return 'user';
  return sender === 'bot' || isBot === true ? 'assistant' : 'team';
}
