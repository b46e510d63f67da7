import { useState } from 'react';
import { uiText } from '@/i18n/uiText';
import { COLLECTIONS } from '@/records/collections';
import { PrimaryButton } from '@/shell/controls/Button';
import { isReason } from '../changes';
import { LastDecision } from '../parts/LastDecision';
import { NoteField } from '../parts/NoteField';
import { Panel } from '../parts/Panel';
import { Deadline, Hint } from '../parts/texts';
import { reviewItemOf } from '../reviewItem';
import { OpenCaseButton } from './OpenCaseButton';
import type { PaneProps } from './paneProps';

const REPORT_STATES = [
  { title: 'Marcar en revisión', status: 'reviewing' },
  { title: 'Resolver reporte', status: 'resolved' },
  { title: 'Descartar reporte', status: 'dismissed' },
  { title: 'Reabrir reporte', status: 'pending' },
];

export function ReportPane(props: PaneProps) {
  const { item, busy, mutate } = props;
  const [note, setNote] = useState('');
  const { id, collection } = item;
  const exclude = (excluded: boolean) =>
    mutate({ op: 'externalState', id, videoId: item.videoId || item.contentId, excluded, note }, true);
  const cannotExclude = busy || !isReason(note);
  return (
    <>
      <LastDecision item={item} />
      {item.aboutYouTube && (
        <Panel>
          <Hint phrase="Denuncia interna de Korvex; no fue enviada a YouTube." />
          <NoteField label="Motivo de la decisión" value={note} onChangeText={setNote} />
          <PrimaryButton
            title="Excluir de recomendaciones de Korvex"
            disabled={cannotExclude}
            onPress={() => exclude(true)}
          />
          <PrimaryButton
            title="Restaurar recomendación externa"
            disabled={cannotExclude}
            onPress={() => exclude(false)}
          />
        </Panel>
      )}
      <Deadline at={item.deadlineAt} urgent={item.urgent} color="secondaryText" overdueColor="secondaryText" />
      <ReportLinks {...props} />
      <NoteField label="Nota de revisión" value={note} onChangeText={setNote} />
      {REPORT_STATES.map(({ title, status }) => (
        <PrimaryButton
          key={status}
          title={title}
          disabled={busy}
          onPress={() => mutate({ op: 'reportState', id, collection, status, note })}
        />
      ))}
      <Hint phrase="Resolver el reporte no elimina contenido ni suspende cuentas." />
    </>
  );
}

/** The ways from a report to what was reported. */
function ReportLinks({ item, busy, open }: PaneProps) {
  const { aboutYouTube, caseId, videoId, reportedUserId } = item;
  const collection = item.contentCollection || COLLECTIONS.videos;
  const openContent = () => open(reviewItemOf({ id: videoId, kind: 'content', collection }));
  const openAccount = () => open(reviewItemOf({ id: reportedUserId, kind: 'accounts', title: uiText('Cuenta') }));
  return (
    <>
      {!aboutYouTube && <OpenCaseButton item={item} busy={busy} open={open} />}
      {!aboutYouTube && !caseId && videoId !== '' && (
        <PrimaryButton title="Revisar contenido" iconEnd="arrow-forward" disabled={busy} onPress={openContent} />
      )}
      {reportedUserId !== '' && (
        <PrimaryButton title="Revisar cuenta" iconEnd="arrow-forward" disabled={busy} onPress={openAccount} />
      )}
    </>
  );
}
