import { DangerButton } from '@/shell/controls/Button';
import { AppText } from '@/shell/text/AppText';
import { StateBadge } from '../parts/StateBadge';
import { stateOf } from '../reviewItem';
import type { PaneProps } from './paneProps';

export function TeamPane({ item, busy, mutate }: PaneProps) {
  const { id, collection, isOwner, active, suspended } = item;
  const access = { phrase: active ? 'Acceso activo' : 'Acceso retirado', tone: active ? 'good' : 'neutral' } as const;
  return (
    <>
      <AppText phrase={isOwner ? 'Propietario' : 'Revisor'} weight="semibold" />
      <StateBadge {...(suspended ? stateOf(item) : access)} />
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
