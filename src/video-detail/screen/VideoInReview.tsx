import { useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useOwnPlayer } from '@/playback/VideoProvider';
import { COLLECTIONS } from '@/records/collections';
import type { ReviewState } from '@/records/reviewState';
import { useReviewChange } from '@/services/content/useReviewChange';
import { SecondaryButton } from '@/shell/controls/Button';
import { deletePublication } from '@/widgets/manage-content/deletePublication';
import { ReviewNotice } from '@/widgets/review/ReviewNotice';

interface VideoInReviewProps {
  id: string;
  state: Exclude<ReviewState, 'shown'>;
  style: StyleProp<ViewStyle>;
  /** The review has decided, so the video may be played now. */
  onDecision: () => unknown;
  onBack: () => void;
}

/** The page of an own video that can't be played before the review decides. */
export function VideoInReview({ id, state, style, onDecision, onBack }: VideoInReviewProps) {
  const own = useOwnPlayer();
  // It may still hold the video from before the decision.
  useEffect(() => own.close(), [own]);
  useReviewChange(COLLECTIONS.videos, id, onDecision, state);
  const remove = async () => (await deletePublication(COLLECTIONS.videos, id)) && onBack();
  return (
    <View style={[styles.page, style]}>
      <ReviewNotice state={state} onDelete={remove} />
      <SecondaryButton title="Volver" onPress={onBack} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
