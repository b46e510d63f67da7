import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  picture?: string;
  /** Another one is on its way. */
  isArriving: boolean;
  disabled: boolean;
  onChange: () => Promise<void>;
}

export function ThumbnailCard({ picture, isArriving, disabled, onChange }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <View style={[styles.card, { backgroundColor: theme.field }]}>
      {isArriving ? (
        <VeskLoader size="large" />
      ) : (
        <Picture
          source={picture}
          alt={uiText('Miniatura')}
          style={StyleSheet.absoluteFill}
          fallback={
            <>
              <Icon name="image-outline" size={34} color={theme.secondaryText} />
              <AppText phrase="Sin miniatura" variant="note" color="secondaryText" />
            </>
          }
        />
      )}
      <Tap label={uiText('Cambiar')} disabled={disabled} onPress={onChange} style={styles.change}>
        <Icon name="camera-outline" size={17} color={theme.onFill} />
        <AppText phrase="Cambiar" variant="note" weight="bold" color="onFill" />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    aspectRatio: 16 / 9,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 18,
    overflow: 'hidden',
  },
  change: {
    position: 'absolute',
    right: 12,
    bottom: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 36,
    paddingHorizontal: 14,
    borderRadius: 18,
    backgroundColor: 'rgba(0,0,0,0.72)',
  },
});
