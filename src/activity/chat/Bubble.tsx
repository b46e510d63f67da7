import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { spokenName } from '@/shell/controls/spokenName';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  text: string;
  isMine: boolean;
  /** The name of somebody else, for screen readers. Not for one that stands above the bubble. */
  author?: string;
  /** The server doesn't have it yet. */
  isPending: boolean;
  style?: StyleProp<ViewStyle>;
  /** Below the text. */
  children?: ReactNode;
}

export const Bubble = memo(function Bubble({ text, isMine, author, isPending, style, children }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  const side = isMine
    ? [styles.mine, { backgroundColor: theme.primary }]
    : [styles.theirs, { backgroundColor: theme.field }];
  const speaker = isMine ? uiText('Tú') : author;
  // Phones read the text alone, browsers the name of the group around it.
  const spoken = speaker && spokenName({ label: `${speaker}: ${text}`, namedByContent: true });
  return (
    <View
      testID="message"
      role={speaker ? 'group' : undefined}
      aria-label={speaker}
      style={[styles.bubble, side, isPending && styles.pending, style]}
    >
      <AppText selectable aria-label={spoken} color={isMine ? 'onFill' : 'text'}>
        {text}
      </AppText>
      {children}
    </View>
  );
});

const styles = StyleSheet.create({
  bubble: { maxWidth: '82%', marginVertical: 3, paddingHorizontal: 14, paddingVertical: 9, borderRadius: 19 },
  mine: { alignSelf: 'flex-end', borderBottomRightRadius: 6 },
  theirs: { alignSelf: 'flex-start', borderBottomLeftRadius: 6 },
  pending: { opacity: 0.7 },
});
