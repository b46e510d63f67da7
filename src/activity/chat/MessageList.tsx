import type { FlashListRef } from '@shopify/flash-list';
import { memo, type ReactElement, useEffect, useMemo, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { dismissKeyboardOnDrag } from '@/platform/input/keyboardOnDrag';
import type { MessageRecord } from '@/records/chats';
import type { EmptyStateProps } from '@/shell/feedback/EmptyState';
import { PagedList } from '@/shell/lists/PagedList';
import { isPending } from './chatMessage';

/** The user is at the end while less than this share of the list's height lies below. */
const END_SHARE = 0.15;
/** Opens at the end and follows it while the user is there; further up, what they read stays in place. */
const FOLLOWS_THE_END = {
  startRenderingFromBottom: true,
  autoscrollToBottomThreshold: END_SHARE,
  animateAutoScrollToBottom: false,
};

const keyOf = ({ id }: MessageRecord) => id;

interface Props {
  /** Oldest first. */
  messages: readonly MessageRecord[];
  renderItem: (info: { item: MessageRecord }) => ReactElement;
  /** The user has scrolled close to the oldest of them. */
  onStartReached?: () => void;
  empty?: EmptyStateProps;
  header?: ReactElement;
  footer?: ReactElement | null;
}

export const MessageList = memo(function MessageList({ messages, empty, footer, ...props }: Props) {
  useUiLanguage();
  const list = useRef<FlashListRef<MessageRecord>>(null);
  const load = useMemo(() => ({ state: 'ready' as const, items: messages }), [messages]);

  // Whoever sends a message wants to see it, wherever they were reading.
  const justSent = messages.findLast(isPending)?.id;
  useEffect(() => {
    if (justSent) list.current?.scrollToEnd({ animated: false });
  }, [justSent]);

  // The list follows new messages by itself, but not a footer that grows.
  const isAtEnd = useRef(true);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const below = contentSize.height - contentOffset.y - layoutMeasurement.height;
    isAtEnd.current = below < END_SHARE * layoutMeasurement.height;
  };
  const followFooter = () => {
    if (isAtEnd.current) list.current?.scrollToEnd({ animated: false });
  };

  return (
    <PagedList
      {...props}
      {...dismissKeyboardOnDrag}
      ref={list}
      role="log"
      aria-label={uiText('Mensajes')}
      tabIndex={0}
      load={load}
      keyOf={keyOf}
      empty={empty ?? null}
      footer={footer && <View onLayout={followFooter}>{footer}</View>}
      onScroll={onScroll}
      maintainVisibleContentPosition={FOLLOWS_THE_END}
      onStartReachedThreshold={1}
      contentContainerStyle={styles.content}
    />
  );
});

// No bottom padding: the list forgets it when it moves a few messages down to its end, and would scroll by that much.
const styles = StyleSheet.create({ content: { paddingHorizontal: 14, paddingTop: 8 } });
