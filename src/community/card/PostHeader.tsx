/*
 * Draws the top row of a post card: avatar, name, a line with username and age, and the options
 * button. Missing author data is tolerated, with a fallback name and a shorter details line.
 */
import { StyleSheet, View } from 'react-native';
import { postAge } from '@/i18n/ages';
import { uiText } from '@/i18n/uiText';
import { useAge } from '@/i18n/useAge';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { Person } from '@/services/people/userRecord';
import { IconButton } from '@/shell/controls/IconButton';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Avatar } from '@/widgets/people/Avatar';
import { PersonName } from '@/widgets/people/PersonName';
import { CARD_PADDING, cardStyles } from './cardStyles';

interface PostHeaderProps {
  author: Person | null;
  createdAt: unknown;
  onMore: () => unknown;
}

export function PostHeader({ author, createdAt, onMore }: PostHeaderProps) {
  useUiLanguage();
  const { theme } = useTheme();
  // An empty name falls back as well as a missing author, so avatar and name line have a text to
  // work with.
  const name = author?.name || uiText('Usuario');
  // Being a hook, this runs even without a creation time; the next line then leaves its result
  // out.
  const age = useAge(createdAt, postAge);
  const details = [author?.username && `@${author.username}`, createdAt && age];
  return (
    <View style={styles.header}>
      <Avatar name={name} picture={author?.picture} size={42} />
      <View style={cardStyles.grow}>
        <PersonName name={name} user={author} />
        <AppText numberOfLines={1} variant="caption" color="secondaryText">
          {details.filter(Boolean).join(' · ')}
        </AppText>
      </View>
      <IconButton
        icon="ellipsis-horizontal"
        label="Opciones de publicación"
        color={theme.secondaryText}
        onPress={onMore}
        style={styles.more}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 11,
    padding: 12,
    paddingLeft: CARD_PADDING,
    paddingRight: 4,
  },
  more: { width: 44, height: 44 },
});
