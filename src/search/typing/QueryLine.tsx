import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

interface QueryLineProps {
  icon: IconName;
  /** Shown as it is. */
  text: string;
  onPress: () => void;
  showDivider: boolean;
  /** The button at the right end. */
  children: ReactNode;
}

/** A suggestion or a recent search. */
export function QueryLine({ icon, text, onPress, showDivider, children }: QueryLineProps) {
  const { theme } = useTheme();
  return (
    <View style={[styles.line, showDivider && styles.divided, { borderColor: theme.border }]}>
      <Tap label={text} onPress={onPress} style={styles.query}>
        <Icon name={icon} size={19} color={theme.secondaryText} />
        <AppText numberOfLines={1} style={styles.text}>
          {text}
        </AppText>
      </Tap>
      <View style={styles.end}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4, marginHorizontal: 16 },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth },
  query: { flex: 1, minWidth: 0, minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1 },
  // Moved outwards, so that the icon lines up with the end of the divider.
  end: { marginRight: -10 },
});
