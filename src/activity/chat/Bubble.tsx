import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  text: string;
  isMine: boolean;
  /** The server doesn't have it yet. */
  isPending: boolean;
  style?: StyleProp<ViewStyle>;
  /** Below the text. */
  children?: ReactNode;
}

export const Bubble = memo(function Bubble({ text, isMine, isPending, style, children }: Props) {
  const { theme } = useTheme();
  const side = isMine
    ? [styles.mine, { backgroundColor: theme.primary }]
    : [styles.theirs, { backgroundColor: theme.field }];
  return (
    <View testID="message" style={[styles.bubble, side, isPending && styles.pending, style]}>
      <AppText selectable color={isMine ? 'onFill' : 'text'}>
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
