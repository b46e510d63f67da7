import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { firstPicture } from '@/records/displayImage';
import { textOf } from '@/records/fields';
import { shownName } from '@/records/names';
import { millisOf } from '@/records/storedTime';
import type { StoryReplyRecord } from '@/records/story';
import { useSafeLoad } from '@/services/safety/useSafeLoad';
import { Tap } from '@/shell/controls/Tap';
import { LoadingState } from '@/shell/feedback/LoadState';
import { Icon } from '@/shell/icons/Icon';
import { PagedList } from '@/shell/lists/PagedList';
import { Sheet } from '@/shell/sheets/Sheet';
import type { SheetState } from '@/shell/sheets/useSheet';
import { AppText } from '@/shell/text/AppText';
import { FOLDING } from '@/shell/text/FoldedText';
import { FoldToggle } from '@/shell/text/FoldToggle';
import { useFolding } from '@/shell/text/useFolding';
import { useTheme } from '@/shell/theme/useTheme';
import { Avatar } from '@/widgets/people/Avatar';
import { useOpenProfile, useProfilePage } from '@/widgets/people/useOpenProfile';
import { replyTime } from '../story';
import { useStoryReplies } from './useStoryReplies';

const SNAP_POINTS = ['58%', '88%'] as const;
const VERIFIED = '#2563EB';
const NO_REPLIES = {
  icon: 'chatbubble-ellipses-outline',
  title: 'Aún no hay respuestas.',
  text: 'Cuando alguien responda tu historia, aparecerá aquí.',
} as const;

/** The replies to the story that is shown. While they are open, the user can go on to the next one. */
export function StoryRepliesSheet({ storyId, sheet }: { storyId: string; sheet: SheetState }) {
  useUiLanguage();
  const openProfile = useOpenProfile();
  return (
    <Sheet sheet={sheet} label={uiText('Respuestas')} snapPoints={SNAP_POINTS} scrolls modeless>
      <Replies key={storyId} storyId={storyId} onOpen={(uid) => sheet.close(() => openProfile(uid))} />
    </Sheet>
  );
}

function Replies({ storyId, onOpen }: { storyId: string; onOpen: (uid: string) => void }) {
  useUiLanguage();
  const replies = useStoryReplies(storyId);
  const count = replies.state === 'ready' ? replies.items.length : undefined;
  return (
    <>
      <View style={styles.header}>
        <AppText phrase="Respuestas" role="heading" variant="heading" />
        <AppText variant="note" color="secondaryText">
          {count === undefined ? ' ' : `${count} ${uiText(count === 1 ? 'respuesta' : 'respuestas')}`}
        </AppText>
      </View>
      <PagedList
        load={useSafeLoad(replies)}
        keyOf={({ id }) => id}
        renderItem={({ item }) => <Reply reply={item} onOpen={onOpen} />}
        loading={<LoadingState text="Cargando respuestas..." />}
        empty={NO_REPLIES}
      />
    </>
  );
}

function Reply({ reply, onOpen }: { reply: StoryReplyRecord; onOpen: (uid: string) => void }) {
  const { theme } = useTheme();
  const name = shownName(reply.senderUsername) || shownName(reply.username) || uiText('Usuario');
  const senderId = textOf(reply.senderId);
  const message = textOf(reply.message);
  const folding = useFolding(message, FOLDING);
  return (
    <>
      <Tap
        label={`${name}: ${message}`}
        disabled={!senderId}
        href={useProfilePage(senderId)}
        onPress={() => onOpen(senderId)}
        style={styles.reply}
      >
        <Avatar name={name} picture={firstPicture(reply, ['senderAvatar', 'avatar'])} size={52} />
        <View style={styles.texts}>
          <View style={styles.line}>
            <AppText weight="bold" numberOfLines={1} style={styles.name}>
              {name}
            </AppText>
            {reply.senderVerified === true && <Icon name="checkmark-circle" size={16} color={VERIFIED} />}
            <AppText variant="caption" color="secondaryText" style={styles.time}>
              {replyTime(millisOf(reply.createdAt))}
            </AppText>
          </View>
          <AppText key={folding.drawing} {...folding.folded} style={styles.message}>
            {message}
          </AppText>
        </View>
      </Tap>
      <View style={[styles.end, { borderColor: theme.border }]}>
        <FoldToggle {...folding} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  header: { alignItems: 'center', paddingBottom: 8 },
  reply: { flexDirection: 'row', gap: 14, paddingTop: 12, paddingLeft: 16 },
  texts: { flex: 1, minHeight: 52, gap: 2, paddingRight: 16 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1 },
  time: { marginLeft: 'auto' },
  message: { lineHeight: FOLDING.lineHeight },
  end: { marginLeft: 82, paddingBottom: 12, borderBottomWidth: StyleSheet.hairlineWidth },
});
