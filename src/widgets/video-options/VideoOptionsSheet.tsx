/*
 * Shows a video's options in a sheet that `useHomeOptions` opens. What the item itself holds is
 * there from the first drawing; the owner's name and the two marks may follow later. `useMarks`
 * keeps the marks in local state, and each change to them draws the sheet again with options built
 * from the new values. The sheet also closes by itself when the app goes to the background.
 */
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { onAppActivity } from '@/platform/device/appLifecycle';
import { isFollowingUser } from '@/services/follows/follows';
import { usePerson } from '@/services/people/people';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { useUid } from '@/services/session';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import { OptionsSection } from '@/shell/sheets/OptionsSection';
import type { OpenedSheet } from '@/shell/sheets/openSheet';
import { Sheet } from '@/shell/sheets/Sheet';
import { useTheme } from '@/shell/theme/useTheme';
import { videoThumbnailStyle, videoTitleStyles } from '../video-card/cardStyles';
import { type CardItem, homeItemId, homeThumbnail, homeTitle } from '../video-card/homeItem';
import { isVideoSaved } from './videoActions';
import { videoOptions } from './videoOptions';

interface VideoOptionsSheetProps extends OpenedSheet {
  video: CardItem;
}

export function VideoOptionsSheet({ video, sheet, onClose }: VideoOptionsSheetProps) {
  useUiLanguage();
  const id = homeItemId(video);
  // An empty title leaves out the preview but neither group of options.
  const title = homeTitle(video);
  const ownerId = contentOwnerId(video);
  const ownerName = usePerson(ownerId)?.name ?? '';
  const marks = useMarks(id, ownerId);
  // Spreading `marks` passes `isSaved` and `isFollowing` by name, so these fields must keep the
  // names that `videoOptions` takes.
  const [forVideo, againstVideo] = videoOptions({ id, title, ownerId, ownerName, ...marks });
  // The effect depends on `sheet` because its callback closes that very sheet; a new one needs a
  // new subscription.
  useEffect(() => onAppActivity((activity) => activity === 'background' && sheet.close()), [sheet]);
  return (
    <Sheet sheet={sheet} label={uiText('Opciones del video')} onClose={onClose}>
      <OptionsHeader title="Opciones del video" onClose={() => sheet.close()} />
      {title !== '' && <Preview title={title} picture={homeThumbnail(video)} creatorName={ownerName} />}
      <OptionsSection items={forVideo} sheet={sheet} />
      <OptionsSection items={againstVideo} sheet={sheet} />
    </Sheet>
  );
}

/** The sheet doesn't wait for these: its options change when they arrive. */
function useMarks(id: string, ownerId: string) {
  const uid = useUid();
  // Both start as false, which lets the options be drawn before anything has been asked.
  const [marks, setMarks] = useState({ isSaved: false, isFollowing: false });
  useEffect(() => {
    // Without a uid nothing is asked, and the marks stay as they are.
    if (!uid) return;
    void isVideoSaved(uid, id).then((isSaved) => setMarks((known) => ({ ...known, isSaved })));
    // The two answers can arrive in either order, so each is merged into the latest state. From `{
    // isSaved: true, isFollowing: false }` an answer of true gives true for both. Spreading the
    // `marks` of the render instead would bring back an outdated `isSaved`.
    void isFollowingUser(ownerId).then((isFollowing) => setMarks((known) => ({ ...known, isFollowing })));
  }, [uid, id, ownerId]);
  return marks;
}

interface PreviewProps {
  title: string;
  picture?: string;
  creatorName: string;
}

/**
 * These are plain `Text` elements, so each one sets its colour from the theme.
 */
function Preview({ title, picture, creatorName }: PreviewProps) {
  const { theme } = useTheme();
  return (
    <View style={[styles.preview, { backgroundColor: theme.field, borderColor: theme.border }]}>
      {picture && <Image source={picture} contentFit="cover" style={styles.picture} />}
      <View style={styles.texts}>
        <Text numberOfLines={2} style={[videoTitleStyles.compact, { color: theme.text }]}>
          {title}
        </Text>
        {creatorName !== '' && (
          <Text numberOfLines={1} style={[styles.creator, { color: theme.secondaryText }]}>
            {creatorName}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * `minWidth: 0` with `flex: 1` lets long texts shrink to the room beside the picture and be cut
 * there, rather than widen the row.
 */
const styles = StyleSheet.create({
  preview: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 16,
    padding: 10,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
  },
  picture: { ...videoThumbnailStyle, width: 80, borderRadius: 9 },
  texts: { flex: 1, minWidth: 0, gap: 4 },
  creator: { fontSize: 11, lineHeight: 15 },
});
