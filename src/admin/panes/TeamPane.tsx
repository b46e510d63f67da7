import { DangerButton } from '@/shell/controls/Button';
import { AppText } from '@/shell/text/AppText';
import { StateBadge } from '../parts/StateBadge';
import type { PaneProps } from './paneProps';

export function TeamPane({ item: { id, collection, isOwner, active }, busy, mutate }: PaneProps) {
  return (
    <>
      <AppText phrase={isOwner ? 'Propietario' : 'Revisor'} weight="semibold" />
      <StateBadge phrase={active ? 'Acceso activo' : 'Acceso retirado'} tone={active ? 'good' : 'neutral'} />
      {active && !isOwner && (
        <DangerButton
          title="Retirar acceso"
          disabled={busy}
          onPress={() => mutate({ op: 'revoke', id, collection }, true)}
        />
      )}
    </>
  );
}
