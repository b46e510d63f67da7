/*
 * Shows a still page with a gift in a starry tile, a heading and the notice that the gift is yet
 * to come. It loads nothing and has no action of its own.
 */
import { StyleSheet } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
import { CentredHeader } from '../kit/CentredHeader';
import { StarryCard } from '../kit/StarryCard';

/** It only announces the gift. The header is the one way back on an iPhone, where pages can't be swiped away. */
export function DailyGiftScreen() {
  const t = useKeyedText();
  return (
    <Page header={<CentredHeader />} scrolls contentStyle={styles.column}>
      <StarryCard style={styles.tile}>
        <AppText aria-hidden allowFontScaling={false} style={styles.gift}>
          🎁
        </AppText>
      </StarryCard>
      <AppText role="heading" variant="display" centered>
        {t('daily_gift')}
      </AppText>
      <AppText color="secondaryText" centered>
        {t('daily_gift_coming_soon')}
      </AppText>
    </Page>
  );
}

/**
 * The tile has a fixed size of 156, which is why the emoji ignores the system's font scaling. Its
 * line height of 100 leaves room around the 80-point glyph.
 */
const styles = StyleSheet.create({
  column: { maxWidth: 360, alignItems: 'center', justifyContent: 'center', gap: 10 },
  tile: { width: 156, height: 156, marginBottom: 14, borderRadius: 40, alignItems: 'center', justifyContent: 'center' },
  gift: { fontSize: 80, lineHeight: 100 },
});
