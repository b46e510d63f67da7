import { type ReactElement, useState } from 'react';
import { type ScrollViewProps, StyleSheet, useWindowDimensions, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useHasIdled } from '@/platform/device/useHasIdled';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { SideScroller } from '@/shell/lists/SideScroller';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

export const CARD_GAP = 12;

interface RailScrollerProps extends ScrollViewProps {
  cardWidth: number;
  children: ReactElement[];
}

/** The few cards of a rail, which scroll sideways inside the home list. Those out of sight are drawn later. */
export function RailScroller({ cardWidth, children, contentContainerStyle, ...scroller }: RailScrollerProps) {
  const inSight = Math.ceil(useWindowDimensions().width / cardWidth);
  const [isScrolled, setScrolled] = useState(false);
  const isWhole = useHasIdled() || isScrolled;
  return (
    <SideScroller
      nestedScrollEnabled
      directionalLockEnabled
      overScrollMode="never"
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.cards, contentContainerStyle]}
      onScroll={() => setScrolled(true)}
      scrollEventThrottle={100}
      {...scroller}
    >
      {isWhole ? children : children.slice(0, inSight)}
    </SideScroller>
  );
}

interface RailHeaderProps {
  title: string;
  subtitle: string;
  onSeeAll: () => void;
}

export function RailHeader({ title, subtitle, onSeeAll }: RailHeaderProps) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <View style={styles.header}>
      <View style={styles.titles}>
        <AppText role="heading" phrase={title} weight="heavy" style={styles.title} />
        <AppText phrase={subtitle} variant="caption" color="secondaryText" />
      </View>
      <Tap
        label={`${uiText('Ver todo')} · ${uiText(title)}`}
        onPress={onSeeAll}
        style={[styles.pill, { backgroundColor: theme.accentTint }]}
      >
        <AppText phrase="Ver todo" variant="caption" weight="bold" color="accent" />
        <Icon name="chevron-forward" size={14} color={theme.accent} />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { gap: CARD_GAP, paddingHorizontal: 16 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, marginBottom: 14 },
  titles: { flex: 1, gap: 2 },
  title: { fontSize: 18, lineHeight: 24, letterSpacing: -0.3 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    minHeight: 31,
    paddingLeft: 12,
    paddingRight: 8,
    borderRadius: 16,
  },
});
