import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { storeListing } from '@/platform/buildSettings';
import { logFailure } from '@/platform/errorCode';
import { useDraft } from '@/services/drafts';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap, type TapProps } from '@/shell/controls/Tap';
import { TextField } from '@/shell/controls/TextField';
import { useWorking } from '@/shell/controls/useWorking';
import { share } from '@/shell/dialogs/share';
import { showAlert } from '@/shell/dialogs/showAlert';
import { showFailure } from '@/shell/feedback/toast';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { darkTheme, ON_FILL, SCRIM } from '@/shell/theme/palettes';
import { useStore } from '@/state/Store';
import { type Story, storyCount } from '../story';
import { countStoryShare, sendStoryReply, setStoryLike } from './storyWrites';

const LONGEST_REPLY = 500;

/** The reply field and the buttons of one story, by which it has to be keyed. */
export function StoryActions({ story, uid, onReplies }: { story: Story; uid: string; onReplies: () => void }) {
  const { bottom } = useSafeAreaInsets();
  const draft = useDraft(`reply to ${story.id}`, '');
  const typed = useStore(draft);
  const [isShared, setShared] = useState(false);
  // The user's choice, from its press on: the live record has it only once it is stored.
  const [choice, setChoice] = useState<boolean | null>(null);
  const isLikeStored = story.likes.includes(uid);
  const liked = choice ?? isLikeStored;
  const views = story.views.length;

  const reply = useWorking(async () => {
    if (!typed.trim()) return;
    try {
      await draft.send((_, version) => sendStoryReply(story, typed.trim(), version));
      showAlert('Enviado', 'Tu respuesta se envió correctamente.');
    } catch (error) {
      logFailure('STORY REPLY', error);
      showAlert('Error', 'No se pudo enviar la respuesta.');
    }
  });
  const handleLike = async () => {
    setChoice(!liked);
    try {
      await setStoryLike(story.id, !liked);
    } catch (error) {
      setChoice(null);
      showFailure('STORY LIKE', error, 'No se pudo actualizar el Me gusta.');
    }
  };
  const handleShare = async () => {
    const url = storeListing();
    if ((await share({ message: `${uiText('Mira esta historia en Korvex 👇')}\n\n${url}`, url })) !== 'shared') return;
    setShared(true);
    countStoryShare(story.id).catch((error) => logFailure('STORY SHARE', error));
  };

  const send = (
    <Tap label={uiText('Enviar lo escrito')} busy={reply.working} onPress={reply.run}>
      {reply.working ? <VeskLoader color={ON_FILL} /> : <Icon name="arrow-up" size={22} color={darkTheme.accent} />}
    </Tap>
  );
  return (
    <View style={[styles.actions, { paddingBottom: Math.max(bottom, 12) + 8 }]}>
      {story.userId === uid && (
        <View style={[styles.bar, styles.views]}>
          <Icon name="eye-outline" size={17} color={ON_FILL} />
          <AppText variant="note" weight="semibold">
            {`${storyCount(views)} ${uiText(views === 1 ? 'visualización' : 'visualizaciones')}`}
          </AppText>
        </View>
      )}
      <View style={styles.bar}>
        <TextField
          label="Responder..."
          placeholder="Responder..."
          hideLabel
          compact
          maxLength={LONGEST_REPLY}
          returnKeyType="send"
          editable={!reply.working}
          value={typed}
          onChangeText={(text) => draft.set(text)}
          onSubmitEditing={() => reply.run()}
          end={typed.trim() ? send : undefined}
          style={styles.field}
        />
        <BarButton
          label="Me gusta"
          aria-pressed={liked}
          icon={liked ? 'heart' : 'heart-outline'}
          isOn={liked}
          count={story.likes.length + Number(liked) - Number(isLikeStored)}
          onPress={handleLike}
        />
        <BarButton label="Ver respuestas" icon="chatbubble-outline" count={story.replies} onPress={onReplies} />
        <BarButton
          label="Compartir historia"
          icon={isShared ? 'paper-plane' : 'paper-plane-outline'}
          isOn={isShared}
          onPress={handleShare}
        />
      </View>
    </View>
  );
}

function BarButton({
  label,
  icon,
  isOn,
  count,
  ...tap
}: TapProps & { icon: IconName; isOn?: boolean; count?: number }) {
  return (
    <Tap {...tap} label={uiText(label)} shows={count ? storyCount(count) : undefined} style={styles.button}>
      <Icon name={icon} size={24} color={isOn ? darkTheme.accent : ON_FILL} />
      {count ? (
        <AppText variant="caption" weight="bold">
          {storyCount(count)}
        </AppText>
      ) : null}
    </Tap>
  );
}

const styles = StyleSheet.create({
  actions: { gap: 8, paddingHorizontal: 13, pointerEvents: 'box-none' },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 4, padding: 6, borderRadius: 20, backgroundColor: SCRIM },
  views: { alignSelf: 'flex-start', gap: 6, paddingHorizontal: 12 },
  field: { flex: 1 },
  button: { minWidth: 44, height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 3 },
});
