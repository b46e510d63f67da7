import { useFocusEffect, useIsFocused } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useAppActive } from '@/platform/device/appLifecycle';
import { LightStatusBar } from '@/platform/window/LightStatusBar';
import { switchToClipAudio } from '@/playback/audioSession';
import { useOwnPlayer } from '@/playback/VideoProvider';
import { RowBoundary } from '@/shell/lists/RowBoundary';
import { useSheet } from '@/shell/sheets/useSheet';
import { CommentsBottomSheet } from '@/video-detail/comments/CommentsBottomSheet';
import { ManageContentSheet } from '@/widgets/manage-content/ManageContentSheet';
import { MoreFailedBanner, MoreShortsButton, NoShorts } from './feed/feedNotices';
import { Pager } from './feed/Pager';
import { ShortsHeader } from './feed/ShortsHeader';
import { useOwnerEdit } from './feed/useOwnerEdit';
import { useShorts } from './feed/useShorts';
import { openShortComments } from './openShortComments';
import { ShortPlayer } from './ShortPlayer';
import { isPeerTubeShort } from './shortItem';
import { BACKGROUND } from './shortStyles';

/** More shorts are requested once this few are left after the active one. */
const LOAD_AHEAD = 2;

interface ShortsScreenProps {
  /** The short at which the feed begins, if any. */
  requestedId: string;
  /** Whether the comments of that short are open from the start. */
  showsComments: boolean;
}

/** The vertical feed of shorts. */
export function ShortsScreen({ requestedId, showsComments }: ShortsScreenProps) {
  useUiLanguage();
  const { shorts, isLoading, hasFailed, more, mayLoadAhead, retry, replace } = useShorts(requestedId);
  const [activeId, setActiveId] = useState('');
  const [muted, setMuted] = useState(false);
  const [commentsId, setCommentsId] = useState('');
  const [managedId, setManagedId] = useState('');
  const [height, setHeight] = useState(useWindowDimensions().height);
  const bottom = Math.max(useSafeAreaInsets().bottom, 12);
  const options = useSheet();
  const edit = useOwnerEdit(replace);

  const index = Math.max(
    0,
    shorts.findIndex(({ id }) => id === activeId),
  );
  const current = shorts[index];
  if (current && current.id !== activeId) setActiveId(current.id);
  if (commentsId && commentsId !== current?.id) setCommentsId('');

  const awaitsComments = useRef(showsComments);
  useEffect(() => {
    if (!awaitsComments.current || !current) return;
    awaitsComments.current = false;
    if (current.id === requestedId && !isPeerTubeShort(current)) openShortComments(current, setCommentsId);
  }, [current, requestedId]);

  const isFocused = useIsFocused();
  const isUncovered = isFocused && !commentsId && !managedId;
  const mayPlay = useAppActive() && isUncovered;

  const closeOwnPlayer = useOwnPlayer().close;
  useFocusEffect(
    useCallback(() => {
      closeOwnPlayer();
      switchToClipAudio();
    }, [closeOwnPlayer]),
  );

  const loadAhead = mayLoadAhead && shorts.length - 1 - index <= LOAD_AHEAD ? more : undefined;
  useEffect(() => loadAhead?.(), [loadAhead]);

  const manage = (id: string) => {
    setManagedId(id);
    options.present();
  };

  return (
    <View style={styles.screen}>
      {isFocused && <LightStatusBar />}
      {/* A page that lies under another one measures 0 in a browser. */}
      <View style={styles.stage} onLayout={({ nativeEvent: { layout } }) => layout.height && setHeight(layout.height)}>
        {current ? (
          <Pager
            items={shorts}
            index={index}
            onIndex={(place) => setActiveId(shorts[place]?.id ?? '')}
            height={height}
            listens={isUncovered}
            footer={more && <MoreShortsButton onPress={more} />}
            renderPage={(item, distance) => (
              <RowBoundary item={item}>
                <ShortPlayer
                  item={item}
                  active={mayPlay && distance === 0}
                  near={isFocused && distance <= 1}
                  muted={muted}
                  bottom={bottom}
                  onComments={setCommentsId}
                  onChanged={replace}
                />
              </RowBoundary>
            )}
          />
        ) : (
          <NoShorts isLoading={isLoading} hasFailed={hasFailed} onRetry={retry} />
        )}
        <ShortsHeader item={current} muted={muted} onMute={setMuted} onManage={manage} />
        {current && hasFailed && <MoreFailedBanner onRetry={retry} />}
      </View>
      <ManageContentSheet sheet={options} onEdit={() => edit(activeId)} onClose={() => setManagedId('')} />
      {commentsId ? <CommentsBottomSheet videoId={commentsId} onClose={() => setCommentsId('')} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: BACKGROUND },
  stage: { flex: 1, alignSelf: 'center', width: '100%', maxWidth: 540 },
});
