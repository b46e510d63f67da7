import { StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { fieldsOf, textOf } from '@/records/fields';
import { shownName } from '@/records/names';
import { TITLES, titleOf } from '@/records/readers';
import type { VideoRecord } from '@/records/video';
import { usePerson } from '@/services/people/people';
import { personOf } from '@/services/people/userRecord';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { Avatar } from '@/widgets/people/Avatar';
import { FollowButton } from '@/widgets/people/FollowButton';
import { useProfilePage } from '@/widgets/people/useOpenProfile';
import { showSafetyFailure } from '@/widgets/safety-menu/safetyAlerts';
import { Caption, Creator, SourceLine } from '../overlay/Caption';

export function ShortCaption({ short, active, bottom }: { short: VideoRecord; active: boolean; bottom: number }) {
  const ownerId = contentOwnerId(short);
  const author = usePerson(ownerId) ?? personOf(fieldsOf(short.user));
  const name = author.name || shownName(short.authorName) || 'Korvex';
  const handle = author.username.replace(/^@/, '');
  const creator = (
    <>
      <Creator
        label="Ver perfil"
        picture={<Avatar name={name} picture={author.picture} size={40} />}
        name={name}
        detail={handle && `@${handle}`}
        href={useProfilePage(ownerId)}
      />
      <FollowButton uid={ownerId} overMedia onFailure={showSafetyFailure} style={styles.follow} />
    </>
  );
  return (
    <Caption
      creator={creator}
      title={titleOf(short, TITLES.short)}
      description={textOf(short.description)}
      active={active}
      bottom={bottom}
    >
      <SourceLine start="musical-note" text={`${uiText('Audio del short')} · ${name}`} end="pulse" />
    </Caption>
  );
}

const styles = StyleSheet.create({ follow: { minWidth: 0, minHeight: 34, borderRadius: 17 } });
