import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { openAddress } from '@/platform/links/openAddress';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { homeSourceLabel } from '@/widgets/video-card/homeItem';
import { creatorPresentation } from './creatorPresentation';

const YOUTUBE_RED = '#FF0033';

interface Props {
  item: ExternalContentItem;
  /** A link could not be opened. */
  onError: () => void;
}

/** Who made an outside video, and where it comes from. */
export function ExternalCreatorProfile({ item, onError }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  const { channelUrl, avatar, reviewed } = creatorPresentation(item);
  const source = homeSourceLabel(item);
  const name = item.creatorName?.trim() || source;
  const open = (address?: string) => address && openAddress(address).catch(onError);

  const initial = (
    <AppText variant="heading" color="accent">
      {[...name][0]}
    </AppText>
  );
  const nameText = (
    <AppText numberOfLines={2} weight="bold">
      {name}
    </AppText>
  );
  return (
    <View style={styles.row}>
      <Tap
        role="link"
        label={channelUrl ? `${name} · YouTube` : name}
        disabled={!channelUrl}
        onPress={() => open(channelUrl)}
        style={[styles.avatar, { backgroundColor: theme.field }]}
      >
        <Picture source={avatar} fallback={initial} style={styles.avatar} />
      </Tap>
      <View style={styles.texts}>
        {channelUrl ? (
          <Tap role="link" label={name} onPress={() => open(channelUrl)}>
            {nameText}
          </Tap>
        ) : (
          nameText
        )}
        {reviewed && (
          <View accessible role="img" aria-label={uiText('Canal oficial revisado por Korvex')} style={styles.line}>
            <Icon name="checkmark-circle" size={14} color={theme.accent} />
            <AppText phrase="Oficial · Revisado por Korvex" variant="tiny" color="secondaryText" />
          </View>
        )}
        <Tap
          role="link"
          label={uiText('Ver original en ') + source}
          namedByContent
          onPress={() => open(item.externalUrl)}
          style={[styles.line, styles.source]}
        >
          {item.source === 'youtube' ? (
            <Icon name="logo-youtube" size={12} color={YOUTUBE_RED} />
          ) : (
            <Icon name="videocam-outline" size={12} color={theme.accent} />
          )}
          <AppText phrase="Ver en" variant="caption" color="secondaryText">
            {` ${source}`}
          </AppText>
        </Tap>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  avatar: { width: 42, height: 42, borderRadius: 21, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, alignItems: 'flex-start', gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  source: { minHeight: 24 },
});
