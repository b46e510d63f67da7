import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useAge } from '@/i18n/useAge';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { NO_NAME_YET, nameToShow, usePersonIfKnown } from '@/services/people/people';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Avatar } from '@/widgets/people/Avatar';
import { PersonName } from '@/widgets/people/PersonName';
import { type Conversation, formatMessageTime } from './conversation';
import { UnreadBadge, unreadText } from './UnreadBadge';

interface Props {
  conversation: Conversation;
  /** The rows together look like one card. */
  first: boolean;
  last: boolean;
}

export function ConversationItem({ conversation, first, last }: Props) {
  useUiLanguage();
  const router = useRouter();
  const { theme } = useTheme();
  const { id, userId, unread } = conversation;
  const other = usePersonIfKnown(userId);
  const name = nameToShow(other);
  const handle = other === undefined ? NO_NAME_YET : `@${other?.username || uiText('usuario')}`;
  const preview = conversation.lastMessage || uiText('Nueva conversación');
  const time = useAge(conversation.time, formatMessageTime);
  const isUnread = unread > 0;

  return (
    <Tap
      label={[name, handle, preview, time, isUnread && unreadText(unread)].filter(Boolean).join(' · ')}
      namedByContent
      onPress={() => router.push({ pathname: '/menu/chat', params: { chatId: id, userId } })}
      style={[
        styles.row,
        { backgroundColor: theme.card, borderColor: theme.border },
        first && styles.first,
        last && styles.last,
      ]}
    >
      <View>
        <Avatar name={name} picture={other?.picture} size={52} radius={17} />
        {isUnread && <View style={[styles.dot, { backgroundColor: theme.primary, borderColor: theme.card }]} />}
      </View>
      <View style={styles.texts}>
        <PersonName name={name} user={other ?? undefined} />
        <AppText variant="caption" color="secondaryText" numberOfLines={1}>
          {handle}
        </AppText>
        <AppText
          variant="callout"
          weight={isUnread ? 'bold' : 'regular'}
          color={isUnread ? 'text' : 'secondaryText'}
          numberOfLines={1}
        >
          {preview}
        </AppText>
      </View>
      <View style={styles.end}>
        <AppText variant="caption" weight={isUnread ? 'bold' : 'regular'} color={isUnread ? 'accent' : 'secondaryText'}>
          {time}
        </AppText>
        {isUnread ? (
          <UnreadBadge count={unread} />
        ) : (
          <Icon name="chevron-forward" size={18} color={theme.secondaryText} />
        )}
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderTopWidth: 0,
  },
  first: { borderTopWidth: 1, borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  last: { borderBottomLeftRadius: 20, borderBottomRightRadius: 20 },
  dot: { position: 'absolute', right: -3, bottom: -3, width: 16, height: 16, borderRadius: 8, borderWidth: 3 },
  texts: { flex: 1, minWidth: 0, gap: 1 },
  end: { alignItems: 'flex-end', gap: 8 },
});
