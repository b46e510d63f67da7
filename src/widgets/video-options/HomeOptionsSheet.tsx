/*
 * Shows the options for one video in a sheet, under a small preview of it. The id, title and owner
 * are read from the item at once, while the owner's name and the saved and followed marks come
 * from hooks. Each answer that arrives draws the sheet again, and `videoOptions` then builds both
 * groups of options anew from the current values.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { onAppActivity } from '@/platform/device/appLifecycle';
import type { ContentItem } from '@/services/content/contentItem';
import { useLoad } from '@/services/data/useLoad';
import { useFollow } from '@/services/follows/useFollow';
import { usePerson } from '@/services/people/people';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { Picture } from '@/shell/media/Picture';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import { OptionsSection } from '@/shell/sheets/OptionsSection';
import type { OpenedSheet } from '@/shell/sheets/openSheet';
import { Sheet } from '@/shell/sheets/Sheet';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { loadedValue } from '@/state/load';
import { videoThumbnailStyle, videoTitleStyles } from '../video-card/cardStyles';
import { homeItemId, homeThumbnail, homeTitle } from '../video-card/homeItem';
import { isVideoSaved } from './videoActions';
import { videoOptions } from './videoOptions';

interface HomeOptionsSheetProps extends OpenedSheet {
  video: ContentItem;
}

export function HomeOptionsSheet({ video, sheet, onClose }: HomeOptionsSheetProps) {
  useUiLanguage();
  // Also part of the key under which the saved mark is loaded, so another video gets a load of its
  // own.
  const id = homeItemId(video);
  const title = homeTitle(video);
  const ownerId = contentOwnerId(video);
  // Empty until the person is known, and the preview then leaves out the line for the name.
  const ownerName = usePerson(ownerId)?.name ?? '';
  // The sheet doesn't wait for these two: its options change when they arrive.
  const isSaved = loadedValue(useLoad(['savedVideo', id], () => isVideoSaved(id)).load) ?? false;
  const { isFollowing } = useFollow(ownerId);
  // `isSaved` counts as false as long as its load has no value, so the options may first appear as
  // for a video that isn't saved. The two groups are told apart by position alone: their order
  // here must match what `videoOptions` returns.
  const [forVideo, againstVideo] = videoOptions({ id, title, ownerId, ownerName, isSaved, isFollowing });
  // Closes the sheet when the app goes to the background; other activities leave it open. What
  // `onAppActivity` returns becomes the effect's cleanup.
  useEffect(() => onAppActivity((activity) => activity === 'background' && sheet.close()), [sheet]);
  // The header's button asks `sheet` to close, while `onClose` itself is handed to `Sheet`. An
  // empty title leaves out the whole preview, even when there is a picture.
  return (
    <Sheet sheet={sheet} label={uiText('Opciones del video')} onClose={onClose}>
      <OptionsHeader title="Opciones del video" onClose={() => sheet.close()} />
      {title !== '' && <Preview title={title} picture={homeThumbnail(video)} creatorName={ownerName} />}
      <OptionsSection items={forVideo} sheet={sheet} />
      <OptionsSection items={againstVideo} sheet={sheet} />
    </Sheet>
  );
}

interface PreviewProps {
  title: string;
  picture?: string;
  creatorName: string;
}

function Preview({ title, picture, creatorName }: PreviewProps) {
  const { theme } = useTheme();
  return (
    <View style={[styles.preview, { backgroundColor: theme.field, borderColor: theme.border }]}>
      {picture && <Picture source={picture} style={styles.picture} />}
      <View style={styles.texts}>
        <AppText numberOfLines={2} style={videoTitleStyles.compact}>
          {title}
        </AppText>
        {creatorName !== '' && (
          <AppText numberOfLines={1} variant="tiny" color="secondaryText">
            {creatorName}
          </AppText>
        )}
      </View>
    </View>
  );
}

/**
 * `picture` overrides the shared radius of 12 with 9, so its values must follow the spread. The
 * shared ratio makes it 45 high at a width of 80.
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
});
