import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Chip } from '@/shell/controls/Chip';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { SideScroller } from '@/shell/lists/SideScroller';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { type CategorySuggestion, getCategorySuggestion } from '../categorySuggestion';
import { getCategoryDefinition, PUBLISH_CATEGORIES } from '../videoCategories';
import { PublishSection } from './PublishSection';
import { hashtagsOf, type PublishDetails, type PublishForm } from './publishForm';

const TOPIC_LABELS: Readonly<Record<string, string>> = { Música: 'Género musical', Gaming: 'Juego' };

interface Props {
  form: PublishForm;
  disabled: boolean;
  onEdit: (changes: Partial<PublishDetails>) => void;
}

export function CategorySection({ form, disabled, onEdit }: Props) {
  const { category, subcategory } = form;
  const suggestion = getCategorySuggestion(hashtagsOf(form));
  const isApplied = suggestion?.category === category && suggestion.subcategory === subcategory;
  const topics = getCategoryDefinition(category)?.subcategories ?? [];
  const topicLabel = uiText(TOPIC_LABELS[category ?? ''] ?? 'Tema específico');
  return (
    <PublishSection title="Categoría" hint="Elige dónde aparecerá tu contenido">
      {suggestion && !isApplied && (
        <SuggestionBanner suggestion={suggestion} disabled={disabled} onUse={() => onEdit(suggestion)} />
      )}
      <View role="radiogroup" aria-label={uiText('Categoría')} style={styles.categories}>
        {PUBLISH_CATEGORIES.map(({ name, icon }) => (
          <Chip
            key={name}
            label={name}
            icon={icon}
            chosen={name === category}
            disabled={disabled}
            onPress={() => onEdit({ category: name, subcategory: null })}
          />
        ))}
      </View>
      {topics.length > 0 && (
        <View style={styles.topics}>
          <AppText variant="note" weight="semibold">
            {topicLabel}
          </AppText>
          <SideScroller
            // Another category starts at its first topic.
            key={category}
            keyboardShouldPersistTaps="handled"
            role="radiogroup"
            aria-label={topicLabel}
            style={styles.row}
            contentContainerStyle={styles.rowContent}
          >
            {topics.map((name) => (
              <Chip
                key={name}
                label={name}
                chosen={name === subcategory}
                disabled={disabled}
                onPress={() => onEdit({ subcategory: name })}
              />
            ))}
          </SideScroller>
        </View>
      )}
    </PublishSection>
  );
}

interface BannerProps {
  suggestion: CategorySuggestion;
  disabled: boolean;
  onUse: () => void;
}

function SuggestionBanner({ suggestion: { category, subcategory }, disabled, onUse }: BannerProps) {
  const { theme } = useTheme();
  const accent = theme.accent;
  const name = `${uiText(category)} · ${uiText(subcategory)}`;
  return (
    <View style={[styles.banner, { backgroundColor: theme.accentTint }]}>
      <Icon name="sparkles" size={18} color={accent} />
      <AppText variant="callout" weight="semibold" style={styles.suggestion}>
        {name}
      </AppText>
      <Tap label={`${uiText('Usar')}: ${name}`} disabled={disabled} onPress={onUse} style={styles.use}>
        <AppText phrase="Usar" variant="callout" weight="heavy" color="accent" />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  categories: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  topics: { gap: 10 },
  // The row runs to the edges of the page.
  row: { flexGrow: 0, marginHorizontal: -20 },
  rowContent: { gap: 8, paddingHorizontal: 20 },
  banner: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48, paddingLeft: 14, borderRadius: 16 },
  suggestion: { flex: 1 },
  use: { minHeight: 48, paddingHorizontal: 16, justifyContent: 'center' },
});
