import { VeskLoader } from '@/shell/brand/VeskLoader';
import { PrimaryButton } from '@/shell/controls/Button';
import { Checkbox } from '@/shell/controls/Checkbox';
import { AppText } from '@/shell/text/AppText';
import { Panel } from '../parts/Panel';
import { Hint } from '../parts/texts';
import { PreviewMedium } from './PreviewMedium';
import type { CaseReview } from './useCaseReview';

interface Props {
  review: CaseReview;
  /** Approval depends on a full review. It doesn't for content that was public until reports suspended it. */
  needsFullReview: boolean;
  busy: boolean;
  onRenew: () => void;
}

/** The whole text and all media of a case. */
export function CasePreview({ review, needsFullReview, busy, onRenew }: Props) {
  const { load } = review;
  if (load.state === 'loading') return <VeskLoader />;
  if (load.state === 'error') {
    return (
      <Panel>
        <AppText role="alert" phrase="No se pudo cargar la vista de revisión." color="dangerText" />
        <PrimaryButton title="Reintentar" disabled={busy} onPress={onRenew} />
      </Panel>
    );
  }
  const { contentText, alerts, media, hasLegacyMedia } = load.value;
  const alertLine = alerts.join(' · ');
  return (
    <>
      <Panel>
        {contentText !== '' && <AppText selectable>{contentText}</AppText>}
        {alertLine ? (
          <Hint color="warningText">{alertLine}</Hint>
        ) : (
          <Hint phrase="El filtro de texto no detectó alertas." />
        )}
        {media.map((medium) => (
          <PreviewMedium
            key={medium.id}
            medium={medium}
            seen={review.seen.includes(medium.id)}
            onSeen={() => review.markSeen(medium.id)}
            onError={() => review.markFailed(medium.id)}
          />
        ))}
        {needsFullReview && hasLegacyMedia && (
          <Hint
            phrase="Los archivos antiguos deben volver a validarse antes de aprobar este contenido."
            color="warningText"
          />
        )}
        <Hint phrase="Revisa todo el video y cada imagen. Los enlaces de vista previa caducan; usa Reintentar para renovarlos." />
        <PrimaryButton title="Renovar vista previa" icon="refresh" disabled={busy} onPress={onRenew} />
      </Panel>
      {needsFullReview && (
        <Checkbox
          label="Confirmo que revisé el texto completo, todas las imágenes y el video completo."
          checked={review.confirmed}
          onChange={review.setConfirmed}
          disabled={busy}
        />
      )}
    </>
  );
}
