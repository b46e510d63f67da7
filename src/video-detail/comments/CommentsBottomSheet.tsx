import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { textOf } from '@/records/fields';
import { IconButton } from '@/shell/controls/IconButton';
import { Sheet } from '@/shell/sheets/Sheet';
import { useSheet } from '@/shell/sheets/useSheet';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { CommentList } from './CommentList';
import { CommentsFooter } from './CommentsFooter';
import type { ThreadRow } from './commentThreads';
import { useComments } from './useComments';
import { useComposer } from './useComposer';

const UPRIGHT = ['60%', '90%'] as const;
const SIDEWAYS = ['84%'] as const;

interface CommentsBottomSheetProps {
  videoId: string;
  /** The sheet has gone, however it was closed: unmount it. */
  onClose: () => void;
}

/** The comments of a video or short. It opens when it is mounted, and starts afresh for another video. */
export function CommentsBottomSheet(props: CommentsBottomSheetProps) {
  return <OpenComments key={props.videoId} {...props} />;
}

function OpenComments({ videoId, onClose }: CommentsBottomSheetProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const { width, height } = useWindowDimensions();
  const sheet = useSheet();
  useEffect(() => sheet.present(), [sheet]);

  const { load, countText, loadMore } = useComments(videoId);
  const [expanded, setExpanded] = useState<ReadonlySet<string>>(new Set());
  const list = useRef<FlashListRef<ThreadRow>>(null);
  const composer = useComposer(videoId, ({ answered, edited }) => {
    if (answered) setExpanded((open) => new Set(open).add(textOf(answered.rootId)));
    // Once approved, a new comment appears at the top, and a reply lifts its thread there.
    if (!edited) list.current?.scrollToOffset({ offset: 0 });
  });

  return (
    <Sheet
      sheet={sheet}
      label={uiText('Comentarios')}
      snapPoints={width > height ? SIDEWAYS : UPRIGHT}
      scrolls
      footer={<CommentsFooter composer={composer} />}
      onClose={() => {
        Keyboard.dismiss();
        onClose();
      }}
    >
      <View style={[styles.header, { borderColor: theme.border }]}>
        <AppText role="heading" phrase="Comentarios" variant="heading" style={styles.title}>
          <AppText variant="heading" weight="medium" color="secondaryText">{` ${countText}`}</AppText>
        </AppText>
        <IconButton icon="close" label="Cerrar comentarios" onPress={() => sheet.close()} />
      </View>
      <CommentList
        ref={list}
        videoId={videoId}
        comments={load}
        composer={composer}
        expanded={expanded}
        setExpanded={setExpanded}
        onLoadMore={loadMore}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: -8,
    paddingLeft: 16,
    paddingRight: 8,
    paddingBottom: 4,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  title: { flex: 1 },
});
