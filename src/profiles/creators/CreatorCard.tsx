import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { compactCount } from '@/i18n/numbers';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { logFailure } from '@/platform/errorCode';
import { firstPicture } from '@/records/displayImage';
import { firstFilled } from '@/records/fields';
import { nameOf, PICTURES } from '@/records/readers';
import type { UserRecord } from '@/records/user';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { share } from '@/shell/dialogs/share';
import { showAlert } from '@/shell/dialogs/showAlert';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Avatar } from '@/widgets/people/Avatar';
import { FollowButton } from '@/widgets/people/FollowButton';
import { PersonName } from '@/widgets/people/PersonName';
import { useOpenProfile, useProfilePage } from '@/widgets/people/useOpenProfile';
import { profileLink } from '../profileLink';
import { followerCount, handleOf } from '../userFields';

interface CreatorCardProps {
  creator: UserRecord;
  onFollowChanged: (creatorId: string, isFollowing: boolean) => void;
}

export const CreatorCard = memo(function CreatorCard({ creator, onFollowChanged }: CreatorCardProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const openProfile = useOpenProfile();
  const page = useProfilePage(creator.id);
  const name = nameOf(creator) || uiText('Creador');
  const bio = firstFilled(creator, ['biografia', 'bio']);

  const showOptions = () =>
    showAlert(asWritten(name), '', [
      { text: 'Ver perfil', onPress: () => openProfile(creator.id) },
      { text: 'Compartir', onPress: () => shareCreator(creator.id) },
      { text: 'Cancelar', style: 'cancel' },
    ]);

  return (
    <View role="article" style={[styles.card, { backgroundColor: theme.card, borderColor: theme.border }]}>
      <Tap label={`${uiText('Ver perfil')}: ${name}`} namedByContent href={page} style={styles.about}>
        <View style={styles.person}>
          <Avatar name={nameOf(creator)} picture={firstPicture(creator, PICTURES.profile)} size={58} />
          <View style={styles.names}>
            <PersonName name={name} user={creator} />
            <AppText variant="note" color="secondaryText" numberOfLines={1}>
              {handleOf(creator) || uiText('Creador')}
            </AppText>
            <AppText variant="caption" weight="semibold" color="secondaryText">
              {followersText(followerCount(creator))}
            </AppText>
          </View>
        </View>
        {bio !== '' && (
          <AppText variant="callout" numberOfLines={2}>
            {bio}
          </AppText>
        )}
      </Tap>
      <IconButton icon="ellipsis-horizontal" label="Más opciones" onPress={showOptions} style={styles.options} />
      <View style={styles.actions}>
        <Tap role="link" label={uiText('Ver perfil')} href={page} style={styles.link}>
          <AppText phrase="Ver perfil" variant="callout" weight="bold" color="accent" />
          <Icon name="chevron-forward" size={15} color={theme.accent} />
        </Tap>
        <FollowButton
          uid={creator.id}
          withIcon
          onChanged={(isFollowing) => onFollowChanged(creator.id, isFollowing)}
          onFailure={tellFollowFailure}
        />
      </View>
    </View>
  );
});

function followersText(count: number): string {
  return `${compactCount(count)} ${uiText(count === 1 ? 'seguidor' : 'seguidores')}`;
}

function shareCreator(uid: string): void {
  share({ message: profileLink(uid) }).catch(() => showAlert('No se pudo completar'));
}

function tellFollowFailure(error: unknown): void {
  logFailure('CREATOR FOLLOW', error);
  showAlert('No se pudo completar', 'Inténtalo de nuevo.');
}

const styles = StyleSheet.create({
  card: { gap: 10, marginHorizontal: 16, marginBottom: 12, padding: 14, borderRadius: 20, borderWidth: 1 },
  about: { gap: 10 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingRight: 36 },
  names: { flex: 1, minWidth: 0, gap: 1 },
  options: { position: 'absolute', top: 8, right: 8 },
  actions: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  link: { flexDirection: 'row', alignItems: 'center', gap: 2, minHeight: 38 },
});
