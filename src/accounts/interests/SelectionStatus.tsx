/*
 * Draws a card with an icon tile, two lines of text and an optional count badge, and keeps no
 * state of its own. The caller decides when the selection is enough and passes that in as a flag,
 * which switches icon, tile and badge together from theme colours to the filled look. The card is
 * a polite live region, so a screen reader can announce the new text without interrupting.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  /** As it is: pass it translated. */
  title: string;
  /**
   * Goes to AppText as a phrase, not as children like the title; TopicsScreen passes it without
   * calling `uiText`.
   */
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
        <Icon name={enough ? 'checkmark' : 'options-outline'} size={20} color={enough ? ON_FILL : theme.accent} />
      </View>
      <View style={styles.texts}>
        <AppText variant="callout" weight="bold">
          {title}
        </AppText>
        <AppText phrase={subtitle} variant="caption" color="secondaryText" />
      </View>
      {count !== null && (
        <AppText
          variant="callout"
          weight="heavy"
          centered
          style={[
            styles.count,
            enough
              ? { backgroundColor: VESK_PRIMARY, color: '#FFFFFF' }
              : { backgroundColor: theme.border, color: theme.text },
          ]}
        >
          {count}
        </AppText>
      )}
    </View>
  );
}

/**
 * In `count`, a line height of 30 with a radius of 15 gives round ends: a short number sits in a
 * circle, and a longer one stretches it to a pill.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14, borderRadius: 18 },
  tile: { width: 40, height: 40, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 2 },
  count: { minWidth: 30, paddingHorizontal: 8, borderRadius: 15, overflow: 'hidden', lineHeight: 30 },
});
