import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { useTheme } from '@/shell/theme/useTheme';

const CARDS = [1, 2, 3, 4];

/** Stands where the first videos will be. */
export const HomeSkeleton = memo(function HomeSkeleton() {
  useUiLanguage();
  const { theme } = useTheme();
  const { tablet, homeCardWidth } = useAppLayout();
  const tone = { backgroundColor: theme.field };
  return (
    <View style={[styles.skeleton, tablet && styles.tablet]}>
      <View style={[styles.hero, tone]}>
        <VeskLoader size={56} label={uiText('Preparando tus videos…')} />
      </View>
      {CARDS.map((card) => (
        <View key={card} style={tablet ? { width: homeCardWidth } : styles.wide}>
          <View style={[styles.picture, tone]} />
          <View style={styles.line}>
            <View style={[styles.avatar, tone]} />
            <View style={styles.texts}>
              <View style={[styles.title, tone]} />
              <View style={[styles.name, tone]} />
            </View>
          </View>
        </View>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  skeleton: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 26,
    columnGap: 20,
    paddingTop: 10,
    paddingHorizontal: 16,
  },
  tablet: { paddingHorizontal: 24 },
  hero: {
    width: '100%',
    aspectRatio: 16 / 9,
    maxHeight: 340,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  wide: { width: '100%' },
  picture: { aspectRatio: 16 / 9, borderRadius: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 12 },
  avatar: { width: 34, height: 34, borderRadius: 17 },
  texts: { flex: 1, gap: 8 },
  title: { width: '80%', height: 12, borderRadius: 6 },
  name: { width: '40%', height: 10, borderRadius: 6 },
});
