import { StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '../controls/Tap';
import { AppText } from './AppText';
import type { useFolding } from './useFolding';

/** Unfolds a text that is long, and folds it again. It may not stand inside anything to press. */
export function FoldToggle({ isLong, isExpanded, toggle }: ReturnType<typeof useFolding>) {
  useUiLanguage();
  const caption = isExpanded ? 'Mostrar menos' : 'Ver más';
  return (
    isLong && (
      <Tap label={uiText(caption)} aria-expanded={isExpanded} onPress={toggle} style={styles.toggle}>
        <AppText phrase={caption} variant="note" weight="semibold" color="accent" />
      </Tap>
    )
  );
}

const styles = StyleSheet.create({ toggle: { alignSelf: 'flex-start', paddingVertical: 4 } });
