import { useState } from 'react';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { DangerButton, PrimaryButton } from '@/shell/controls/Button';
import { AppText } from '@/shell/text/AppText';
import { type Changes, isGone, isReason } from '../changes';
import { Gone } from '../parts/Gone';
import { NoteField } from '../parts/NoteField';
import { Deadline } from '../parts/texts';
import type { ReviewItem } from '../reviewItem';
import { CasePreview } from './CasePreview';
import { useCaseReview } from './useCaseReview';

interface Props extends Changes {
  item: ReviewItem;
}

/** Shows a moderation case and takes the decision on it. Renewing the preview starts the review over. */
export function ModerationReview(props: Props) {
  useUiLanguage();
  const [pass, setPass] = useState(0);
  const [note, setNote] = useState('');
  const restart = () => setPass((count) => count + 1);
  return (
    <>
      <AppText phrase="Estado" weight="semibold">{` · ${uiText(props.item.status)}`}</AppText>
      <Deadline at={props.item.deadlineAt} color="secondaryText" />
      <ReviewPass
        key={pass}
        {...props}
        note={note}
        setNote={setNote}
        onRenew={() => {
          setNote('');
          restart();
        }}
        onOutdated={restart}
      />
    </>
  );
}

interface PassProps extends Props {
  note: string;
  setNote: (note: string) => void;
  onRenew: () => void;
  /** The author has edited the content meanwhile. */
  onOutdated: () => void;
}

function ReviewPass({ item, busy, mutate, note, setNote, onRenew, onOutdated }: PassProps) {
  const { id, suspendedByReports } = item;
  const review = useCaseReview(id);
  const disabled = busy || !isReason(note);
  const decide = (status: string) =>
    mutate({ op: 'moderationDecision', id, status, note, humanReviewConfirmed: review.confirmed }, true, {
      onOutdated,
    });
  if (isGone(review.load)) return <Gone kind={item.kind} />;
  return (
    <>
      <CasePreview review={review} needsFullReview={!suspendedByReports} busy={busy} onRenew={onRenew} />
      <NoteField label="Motivo de la decisión" maxLength={2000} value={note} onChangeText={setNote} />
      <PrimaryButton
        title={suspendedByReports ? 'Reactivar video' : 'Aprobar contenido'}
        disabled={disabled || !(suspendedByReports || review.isComplete)}
        onPress={() => decide('approved')}
      />
      <DangerButton title="Rechazar contenido" disabled={disabled} onPress={() => decide('rejected')} />
      <PrimaryButton title="Mantener oculto" disabled={disabled} onPress={() => decide('flagged')} />
      <DangerButton
        title="Eliminar contenido de Korvex"
        disabled={disabled}
        onPress={() => mutate({ op: 'deleteContent', id, note }, true)}
      />
    </>
  );
}
