import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { DANGER, ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  photo: string;
  banner: string;
  isPhotoArriving: boolean;
  isBannerArriving: boolean;
  /** What is wrong with the photo. */
  error?: string | undefined;
  disabled: boolean;
  onPickPhoto: () => unknown;
  onPickBanner: () => unknown;
}

/** Shows the banner and the photo as the profile will, and lets them be chosen there. */
export function PictureCard({
  photo,
  banner,
  isPhotoArriving,
  isBannerArriving,
  error,
  disabled,
  onPickPhoto,
  onPickBanner,
}: Props) {
  const { theme } = useTheme();
  const bannerLabel = uiText(banner ? 'Cambiar' : 'Agregar banner');
  return (
    <View>
      <Tap
        label={banner ? uiText('Cambiar banner') : bannerLabel}
        disabled={disabled}
        onPress={onPickBanner}
        style={styles.banner}
      >
        <LinearGradient colors={['#3B1A86', '#6D28FF', '#C13BE0']} start={[0, 0]} end={[1, 1]} style={styles.fill} />
        {banner !== '' && <Picture source={banner} style={styles.fill} />}
        <LinearGradient colors={['transparent', 'rgba(0, 0, 0, 0.45)']} style={styles.fill} />
        {isBannerArriving && <VeskLoader size="large" color={ON_FILL} style={styles.fill} />}
        <View style={styles.bannerButton}>
          <Icon name="image-outline" size={16} color={ON_FILL} />
          <AppText variant="note" weight="bold" color="onFill">
            {bannerLabel}
          </AppText>
        </View>
      </Tap>
      <View style={styles.row}>
        <Tap
          label={uiText('Foto de perfil')}
          disabled={disabled}
          onPress={onPickPhoto}
          style={[styles.ring, { backgroundColor: error ? DANGER : theme.background }]}
        >
          <View style={[styles.photo, { backgroundColor: theme.field }]}>
            {isPhotoArriving ? (
              <VeskLoader />
            ) : photo ? (
              <Picture source={photo} style={styles.fill} />
            ) : (
              <Icon name="person" size={38} color={theme.secondaryText} />
            )}
          </View>
          <View style={[styles.camera, { borderColor: theme.background }]}>
            <Icon name="camera" size={14} color={ON_FILL} />
          </View>
        </Tap>
        <View style={styles.texts}>
          <AppText phrase="Foto de perfil" weight="bold" />
          {error ? (
            <AppText phrase={error} role="alert" variant="note" color="dangerText" />
          ) : (
            <AppText
              phrase={photo ? 'Se ve bien · toca para cambiar' : 'Agrega una foto para que te reconozcan'}
              variant="note"
              color="secondaryText"
            />
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { position: 'absolute', inset: 0 },
  banner: { height: 165, borderRadius: 22, overflow: 'hidden' },
  bannerButton: {
    position: 'absolute',
    top: 12,
    right: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 7,
    borderRadius: 16,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  row: { flexDirection: 'row', gap: 14, marginTop: -36, paddingLeft: 16 },
  ring: { width: 84, height: 84, borderRadius: 42, alignItems: 'center', justifyContent: 'center' },
  photo: {
    width: 76,
    height: 76,
    borderRadius: 38,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  camera: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    width: 30,
    height: 30,
    borderRadius: 15,
    borderWidth: 3,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: VESK_PRIMARY,
  },
  texts: { flex: 1, paddingTop: 44 },
});
