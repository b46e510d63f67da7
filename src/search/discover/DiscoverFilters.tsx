import { StyleSheet, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Tap } from '@/shell/controls/Tap';
import { showToast } from '@/shell/feedback/toast';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { SortMode } from './discoverOrder';

const MODES: Record<SortMode, { label: string; next: SortMode }> = {
  recent: { label: 'Más recientes', next: 'views' },
  views: { label: 'Más vistos', next: 'trending' },
  trending: { label: 'Tendencias', next: 'recent' },
};

export function DiscoverFilters({ sort, onChangeSort }: { sort: SortMode; onChangeSort: (sort: SortMode) => void }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const { label, next } = MODES[sort];
  return (
    <View style={styles.bar}>
      <Tap
        label={uiText('Filtros')}
        onPress={() => showToast(asWritten(t('discover_filter_hint')), 'info')}
        style={styles.control}
      >
        <Icon name="options-outline" size={18} color={theme.text} />
        <AppText phrase="Filtros" variant="note" weight="semibold" />
      </Tap>
      <Tap label={uiText(label)} onPress={() => onChangeSort(next)} style={styles.control}>
        <Icon name="swap-vertical-outline" size={17} color={theme.text} />
        <AppText phrase={label} variant="note" weight="semibold" />
        <Icon name="chevron-down" size={15} color={theme.secondaryText} />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 16 },
  control: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
});
