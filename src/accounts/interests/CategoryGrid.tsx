import { StyleSheet, View } from 'react-native';
import { CategoryCard } from './CategoryCard';
import type { Category } from './catalogue';

interface Props {
  categories: readonly Category[];
  selectedCategories: readonly string[];
  onToggleCategory: (category: Category) => void;
}

export function CategoryGrid({ categories, selectedCategories, onToggleCategory }: Props) {
  return (
    <View style={styles.grid}>
      {categories.map((category) => (
        <View key={category.id} style={category.wide ? styles.wide : styles.half}>
          <CategoryCard
            label={category.label}
            emoji={category.emoji}
            color={category.color}
            selected={selectedCategories.includes(category.id)}
            onPress={() => onToggleCategory(category)}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 12 },
  wide: { width: '100%' },
  half: { width: '48.5%' },
});
