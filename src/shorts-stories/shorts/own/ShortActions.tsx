import { asWritten, uiText } from '@/i18n/uiText';
import { webOrigin } from '@/platform/buildSettings';
import { TITLES, titleOf } from '@/records/readers';
import type { VideoRecord } from '@/records/video';
import { share } from '@/shell/dialogs/share';
import { showAlert } from '@/shell/dialogs/showAlert';
import { useVideoSave } from '@/video-detail/engagement/useVideoSave';
import { openShortComments } from '../openShortComments';
import { Action, ActionColumn } from '../overlay/Action';
import { shortsCount } from '../shortItem';

interface ShortActionsProps {
  short: VideoRecord;
  bottom: number;
  liked: boolean;
  likes: unknown;
  onLike: () => void;
  onComments: (id: string) => void;
}

export function ShortActions({ short, bottom, liked, likes, onLike, onComments }: ShortActionsProps) {
  const { saved, toggleSave } = useVideoSave(short);
  return (
    <ActionColumn bottom={bottom}>
      <Action
        icon={liked ? 'heart' : 'heart-outline'}
        label="Me gusta"
        caption={asWritten(shortsCount(likes))}
        selected={liked}
        onPress={onLike}
      />
      <Action
        icon="chatbubble-ellipses-outline"
        label="Comentarios"
        caption={asWritten(shortsCount(short.commentsCount ?? short.commentCount ?? short.comments))}
        onPress={() => openShortComments(short, onComments)}
      />
      <Action
        icon={saved ? 'bookmark' : 'bookmark-outline'}
        label="Guardar short"
        caption={saved ? 'Guardado' : 'Guardar'}
        selected={saved}
        onPress={toggleSave}
      />
      <Action icon="arrow-redo-outline" label="Compartir short" caption="Compartir" onPress={() => shareShort(short)} />
    </ActionColumn>
  );
}

async function shareShort(short: VideoRecord): Promise<void> {
  const title = titleOf(short, TITLES.short);
  const url = `${webOrigin()}/shorts/${encodeURIComponent(short.id)}`;
  await share({ title: title || `${uiText('Short')} · Korvex`, message: `${title || 'Korvex'}\n${url}`, url }).catch(
    () => showAlert('No se pudo compartir'),
  );
}
