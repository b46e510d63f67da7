import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Icon } from '@/shell/icons/Icon';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  /** As it is: pass it translated. */
  title: string;
  subtitle: string;
  /** Enough has been selected to go on. */
  enough: boolean;
  /** Null hides the badge. */
  count: number | null;
}

/** Tells how far the selection has come. */
export function SelectionStatus({ title, subtitle, enough, count }: Props) {
  const { theme } = useTheme();
  const tile = enough ? VESK_PRIMARY : theme.accentTint;
  return (
    <View aria-live="polite" style={[styles.card, { backgroundColor: theme.field }]}>
      <View style={[styles.tile, { backgroundColor: tile }]}>
        <Icon name={enough ? 'checkmark' : 'options-outline'} size={20} color={enough ? '#FFFFFF' : theme.accent} />
      </View>
      <View style={styles.texts}>
        <Text style={[styles.title, { color: theme.text }]}>{title}</Text>
        <Text style={[styles.subtitle, { color: theme.secondaryText }]}>{uiText(subtitle)}</Text>
      </View>
      {count !== null && (
        <Text
          style={[
            styles.count,
            enough
              ? { backgroundColor: VESK_PRIMARY, color: '#FFFFFF' }
              : { backgroundColor: theme.border, color: theme.text },
          ]}
        >
          {count}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14, borderRadius: 18 },
  tile: { width: 40, height: 40, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: 14, lineHeight: 20, fontWeight: '700' },
  subtitle: { fontSize: 12, lineHeight: 17 },
  count: {
    minWidth: 30,
    paddingHorizontal: 8,
    borderRadius: 15,
    overflow: 'hidden',
    fontSize: 14,
    lineHeight: 30,
    fontWeight: '800',
    textAlign: 'center',
  },
});
