import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { SideScroller } from '@/shell/lists/SideScroller';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { FILTERS, type Filter } from './filters';

export function ActivityFilters({ selected, onChange }: { selected: Filter; onChange: (filter: Filter) => void }) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <SideScroller style={[styles.strip, { borderColor: theme.border }]}>
      <View role="tablist" style={styles.chips}>
        {FILTERS.map((filter) => {
          const isChosen = filter === selected;
          return (
            <Tap
              key={filter.id}
              role="tab"
              label={uiText(filter.label)}
              aria-selected={isChosen}
              onPress={() => onChange(filter)}
              style={styles.chip}
            >
              <View style={[styles.circle, { backgroundColor: isChosen ? theme.primary : theme.field }]}>
                <Icon name={filter.icon} size={21} color={isChosen ? theme.onFill : theme.text} />
              </View>
              <AppText
                phrase={filter.label}
                variant="caption"
                weight={isChosen ? 'bold' : 'medium'}
                color={isChosen ? 'accent' : 'secondaryText'}
                numberOfLines={1}
              />
              <View style={[styles.dot, isChosen && { backgroundColor: theme.accent }]} />
            </Tap>
          );
        })}
      </View>
    </SideScroller>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0, borderBottomWidth: StyleSheet.hairlineWidth },
  chips: { flexDirection: 'row', paddingHorizontal: 6, paddingTop: 8, paddingBottom: 6 },
  chip: { alignItems: 'center', gap: 4, minWidth: 66, paddingHorizontal: 6 },
  circle: { width: 46, height: 46, borderRadius: 23, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 4, height: 4, borderRadius: 2 },
});
