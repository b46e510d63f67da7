import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { firstFilled } from '@/records/fields';
import { PICTURES } from '@/records/readers';
import type { UserFields } from '@/records/user';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, SCRIM, VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { Initial } from '../summary/ProfileAvatar';
import { ProfileBanner } from '../summary/ProfileBanner';
import type { PictureKind, ProfileEditor } from './useEditProfile';

const BANNER_HEIGHT = 170;
const AVATAR_SIZE = 88;

/** The top of the profile as it will look. A press on a picture replaces it. */
export function ProfilePreview({ user, editor }: { user: UserFields; editor: ProfileEditor }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const { edited, work, isBusy } = editor;
  const handle = `@${edited.username || 'username'}`;
  const changes = (kind: PictureKind) => ({ onPress: () => editor.changePicture(kind), disabled: isBusy });
  return (
    <View style={styles.preview}>
      <Tap label={t('edit_banner')} {...changes('banner')} style={styles.banner}>
        <ProfileBanner banner={firstFilled(user, ['banner_url', 'banner'])} height={BANNER_HEIGHT} />
        <View style={styles.bannerLabel}>
          {work === 'banner' ? (
            <VeskLoader size={16} color={ON_FILL} />
          ) : (
            <Icon name="image-outline" size={16} color={ON_FILL} />
          )}
          <AppText variant="caption" weight="bold" color="onFill">
            {t('edit_banner')}
          </AppText>
        </View>
      </Tap>
      <Tap
        label={uiText('Foto de perfil')}
        {...changes('avatar')}
        style={[styles.frame, { backgroundColor: theme.background }]}
      >
        <Picture
          source={firstFilled(user, PICTURES.profile)}
          fallback={
            <View style={styles.avatar}>
              <Initial user={user} size={AVATAR_SIZE} fontSize={32} />
            </View>
          }
          style={styles.avatar}
        />
        <View style={[styles.camera, { borderColor: theme.background }]}>
          {work === 'avatar' ? (
            <VeskLoader size={15} color={ON_FILL} />
          ) : (
            <Icon name="camera" size={15} color={ON_FILL} />
          )}
        </View>
      </Tap>
      <Tap label={t('change_photo')} {...changes('avatar')} style={styles.link}>
        <AppText variant="callout" weight="bold" color="accent">
          {t('change_photo')}
        </AppText>
      </Tap>
      <AppText variant="title" numberOfLines={2} centered style={styles.text}>
        {edited.name || 'Korvex'}
      </AppText>
      <AppText variant="callout" color="secondaryText" numberOfLines={1} centered style={styles.text}>
        {handle}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  preview: { alignItems: 'center' },
  banner: { alignSelf: 'stretch', borderRadius: 20, overflow: 'hidden' },
  bannerLabel: {
    position: 'absolute',
    right: 10,
    top: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 9,
    paddingVertical: 6,
    borderRadius: 12,
    backgroundColor: SCRIM,
  },
  frame: { marginTop: -44, padding: 4, borderRadius: 30 },
  avatar: { width: AVATAR_SIZE, height: AVATAR_SIZE, borderRadius: 26, backgroundColor: VESK_PRIMARY },
  camera: {
    position: 'absolute',
    right: -4,
    bottom: -4,
    width: 34,
    height: 34,
    borderRadius: 17,
    borderWidth: 3,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: VESK_PRIMARY,
  },
  link: { paddingVertical: 10 },
  text: { alignSelf: 'stretch' },
});
