import { EmptyState } from '@/shell/feedback/EmptyState';
import { ActionButtons, type ActionControls } from './ActionButtons';

const STARTERS = [
  { id: 'topic_upload', label: 'Subir un Short' },
  { id: 'topic_audio', label: 'No se escucha' },
  { id: 'topic_account', label: 'Mi cuenta' },
  { id: 'handoff', label: 'Hablar con soporte' },
];

/** Stands above the first message. Until there is one, it offers ways to begin. */
export function SupportIntro({ isNew, ...controls }: ActionControls & { isNew: boolean }) {
  return (
    <>
      <EmptyState
        icon="chatbubbles-outline"
        title="¿Qué necesitas resolver?"
        text="Te guío paso a paso. Si hace falta, puedes solicitar que el equipo revise tu caso."
      />
      {isNew && <ActionButtons actions={STARTERS} centered {...controls} />}
    </>
  );
}
