import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { StateBadge } from '../parts/StateBadge';
import { Deadline, Hint } from '../parts/texts';
import { type ReviewItem, shownDescription, shownTitle, stateOf } from '../reviewItem';

interface Props {
  item: ReviewItem;
  isOpen: boolean;
  onOpen: (item: ReviewItem) => void;
}

export const EntryRow = memo(function EntryRow({ item, isOpen, onOpen }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  const state = stateOf(item);
  const title = shownTitle(item);
  const description = shownDescription(item);
  const spoken = [title, item.urgent && uiText('Urgente'), uiText(state.phrase)];
  return (
    <Tap
      label={spoken.filter(Boolean).join(', ')}
      namedByContent
      accessibilityHint={description}
      aria-expanded={isOpen}
      onPress={() => onOpen(item)}
      style={[styles.row, { borderColor: theme.border }, isOpen && { backgroundColor: theme.field }]}
    >
      {isOpen && <View style={[styles.bar, { backgroundColor: theme.primary }]} />}
      <Picture source={item.picture} fallback={null} style={styles.picture} />
      <View style={styles.texts}>
        <AppText weight="bold" numberOfLines={2}>
          {title}
        </AppText>
        <Deadline at={item.deadlineAt} urgent={item.urgent} color="accent" />
        {item.abusiveBlock && <Hint phrase="Bloqueo relacionado con abuso" color="warningText" weight="semibold" />}
        {description !== '' && (
          <Hint numberOfLines={2} color={isOpen ? 'text' : 'secondaryText'}>
            {description}
          </Hint>
        )}
        <StateBadge {...state} />
      </View>
      <Icon name="chevron-forward" size={18} color={theme.secondaryText} style={styles.arrow} />
    </Tap>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 14,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  bar: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 3 },
  picture: { width: 56, height: 56, borderRadius: 12 },
  texts: { flex: 1, gap: 5 },
  arrow: { alignSelf: 'center' },
});
