/*
 * Draws a poll's question, one row per option with a bar as wide as its share, and the total of
 * votes. It only displays results: the numbers arrive already calculated, and no row reacts to a
 * press.
 */
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { formatVotes } from '../counts';
import { CARD_PADDING, cardStyles } from './cardStyles';
import type { Poll } from './postCardData';

/** A poll with its results. */
export function PostPoll({ poll }: { poll: Poll }) {
  useUiLanguage();
  const { theme } = useTheme();
  const border = { borderColor: theme.border };
  // The bar comes first in its row and is positioned absolutely, so it lies behind the texts and
  // takes no space from them. At 33 percent it fills 33% of the row. Shares are rounded one by
  // one, so three equal options show 33% each and add up to 99. Just the total 1 uses the singular
  // phrase; 0 takes the plural.
  return (
    <View style={[styles.poll, border]}>
      <AppText weight="bold">{poll.question}</AppText>
      {poll.options.map(({ id, text, percent }) => (
        <View key={id} style={[cardStyles.line, styles.option, border]}>
          <View style={[styles.bar, { width: `${percent}%`, backgroundColor: theme.accentTint }]} />
          <AppText variant="callout" weight="medium" style={[cardStyles.grow, styles.text]}>
            {text}
          </AppText>
          <AppText variant="note" weight="semibold" style={styles.text}>{`${percent}%`}</AppText>
        </View>
      ))}
      <View style={cardStyles.line}>
        <Icon name="bar-chart-outline" size={15} color={theme.accent} />
        <AppText variant="note" weight="semibold" color="accent">
          {poll.votes === 1 ? uiText('1 voto') : `${formatVotes(poll.votes)} ${uiText('votos')}`}
        </AppText>
      </View>
    </View>
  );
}

/**
 * `overflow` on the option clips the square-ended bar to the row's round corners.
 */
const styles = StyleSheet.create({
  poll: { gap: 9, margin: CARD_PADDING, marginTop: 0, padding: 12, borderWidth: 1, borderRadius: 16 },
  option: { minHeight: 44, borderWidth: 1, borderRadius: 12, overflow: 'hidden' },
  bar: { position: 'absolute', top: 0, bottom: 0, left: 0 },
  text: { paddingHorizontal: 12, paddingVertical: 8 },
});
