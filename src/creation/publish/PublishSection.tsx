import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  title: string;
  hint?: string;
  children: ReactNode;
}

export function PublishSection({ title, hint, children }: Props) {
  const { theme } = useTheme();
  return (
    <View style={styles.section}>
      <View>
        <Text role="heading" aria-level={2} style={[styles.title, { color: theme.text }]}>
          {uiText(title)}
        </Text>
        {hint && <Text style={[styles.hint, { color: theme.secondaryText }]}>{uiText(hint)}</Text>}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 14 },
  title: { fontSize: 18, lineHeight: 24, fontWeight: '800' },
  hint: { marginTop: 2, fontSize: 13, lineHeight: 18 },
});
