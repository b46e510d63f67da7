import { StyleSheet, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { openAddress } from '@/platform/links/openAddress';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { TextLink } from '@/shell/controls/TextLink';
import { AppText } from '@/shell/text/AppText';

const LINK = '#BFA9FF';

interface Props {
  item: ExternalContentItem;
  text: string;
  onRetry?: () => void;
}

/** Says why an item doesn't play here, and offers its page on the source site. */
export function PlayerNotice({ item: { externalUrl, sourceLabel, source }, text, onRetry }: Props) {
  useUiLanguage();
  return (
    <View style={styles.notice}>
      <AppText role="alert" phrase={text} color="onFill" centered />
      {onRetry && <TextLink title="Reintentar" color={LINK} onPress={onRetry} />}
      {externalUrl ? (
        <TextLink
          title={asWritten(`${uiText('Ver en')} ${sourceLabel ?? source}`)}
          color={LINK}
          onPress={() => openAddress(externalUrl).catch(() => undefined)}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 15, padding: 20 },
});
