import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { STAGE } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { Hint } from '../parts/texts';
import type { PreviewMedia } from './moderationPreview';
import { ReviewVideo } from './ReviewVideo';

interface Props {
  medium: PreviewMedia;
  seen: boolean;
  /** A picture has loaded, or a video has played to its end. */
  onSeen: () => void;
  onError: () => void;
}

export function PreviewMedium({ medium: { url, isVideo, caption }, seen, onSeen, onError }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <View style={styles.medium}>
      {caption !== '' && (
        <View style={styles.caption}>
          <Icon
            name={seen ? 'checkmark-circle' : 'ellipse-outline'}
            size={16}
            color={seen ? theme.successText : theme.secondaryText}
          />
          <Hint>{caption}</Hint>
        </View>
      )}
      {isVideo ? (
        <ReviewVideo url={url} onComplete={onSeen} onError={onError} />
      ) : (
        <Picture
          source={url}
          alt={uiText('Imagen')}
          contentFit="contain"
          // What may yet be rejected isn't kept on the reviewer's device.
          cachePolicy="none"
          onLoad={onSeen}
          onError={onError}
          style={styles.picture}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  medium: { gap: 6 },
  caption: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  picture: { width: '100%', aspectRatio: 4 / 3, borderRadius: 14, backgroundColor: STAGE },
});
