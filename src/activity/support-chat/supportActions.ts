import type { Href } from 'expo-router';
import type { SupportMessageRecord } from '@/records/chats';
import { fieldsOf, listOf, textOf } from '@/records/fields';
import type { ScreenActionId } from '@/records/supportPrompts';

export interface SupportAction {
  id: string;
  /** A Spanish phrase. */
  label: string;
}

const MOST_ACTIONS = 4;

const ROUTES: ReadonlyMap<string, Href> = new Map(
  Object.entries<Href>({
    create_short: { pathname: '/camara', params: { mode: 'short' } },
    profile: '/(tabs)/profile',
    account_help: '/account-help',
    notification_settings: '/menu/notification-settings',
    safety: '/menu/safety',
    appearance: '/menu/appearance',
  } satisfies Record<ScreenActionId, Href>),
);

/** The screen that an action opens. The other actions send a canned message. */
export function supportActionRoute(id: string): Href | undefined {
  return ROUTES.get(id);
}

/** The buttons under a message of the assistant or the team. */
export function actionsOf({ sender, actions }: SupportMessageRecord): SupportAction[] {
  if (sender === 'user') return [];
  return listOf(actions)
    .slice(0, MOST_ACTIONS)
    .map(fieldsOf)
    .map(({ id, label }) => ({ id: textOf(id), label: textOf(label) }))
    .filter(({ label }) => label !== '');
}
