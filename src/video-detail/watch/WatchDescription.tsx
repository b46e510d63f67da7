import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { homeSourceLabel } from '@/widgets/video-card/homeItem';
import { useWatchTint } from './useWatchTint';

export function WatchDescription({ item }: { item: ExternalContentItem }) {
  useUiLanguage();
  const [isExpanded, setExpanded] = useState(false);
  const invitation = `${uiText('Descubre más contenido de ')}${item.creatorName || homeSourceLabel(item)}.`;
  return (
    <View style={[styles.box, useWatchTint()]}>
      <Tap
        label={uiText('Descripción del video')}
        namedByContent
        aria-expanded={isExpanded}
        onPress={() => setExpanded(!isExpanded)}
        style={styles.heading}
      >
        <AppText phrase="Descripción" variant="callout" weight="bold" />
        <AppText phrase={isExpanded ? 'Ver menos' : 'Ver más'} variant="note" weight="semibold" color="accent" />
      </Tap>
      <AppText variant="callout" numberOfLines={isExpanded ? undefined : 2}>
        {item.description?.trim() || invitation}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: 14, gap: 6, borderRadius: 16 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
});
