import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { CARD_PADDING, cardStyles } from '../card/cardStyles';
import { formatVotes } from '../counts';

interface PostCommentsPreviewProps {
  comment?: { user: string; text: string };
  totalComments?: number;
  onPress?: () => unknown;
}

/** One comment below a post, and the way to all of them. */
export function PostCommentsPreview({ comment, totalComments = 0, onPress }: PostCommentsPreviewProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const link = linkText(totalComments);
  return (
    <Tap label={link} onPress={onPress} style={[styles.preview, { borderColor: theme.border }]}>
      {comment ? (
        <AppText variant="callout">
          <AppText variant="callout" weight="bold">{`${comment.user}  `}</AppText>
          {comment.text}
        </AppText>
      ) : (
        <View style={cardStyles.line}>
          <Icon name="chatbubble-outline" size={16} color={theme.secondaryText} />
          <AppText phrase="Sé el primero en comentar" variant="callout" color="secondaryText" />
        </View>
      )}
      <View style={cardStyles.line}>
        <AppText variant="note" weight="semibold" color="accent">
          {link}
        </AppText>
        <Icon name="chevron-forward" size={14} color={theme.accent} />
      </View>
    </Tap>
  );
}

function linkText(count: number): string {
  if (count === 0) return uiText('Abrir comentarios');
  return count === 1
    ? uiText('Ver 1 comentario')
    : uiText('Ver {{value0}} comentarios', { value0: formatVotes(count) });
}

const styles = StyleSheet.create({
  preview: { gap: 6, padding: CARD_PADDING, borderTopWidth: StyleSheet.hairlineWidth },
});
