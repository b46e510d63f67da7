import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useMemo, useRef, useState } from 'react';
import { reloadLoads } from '@/services/data/queryClient';
import { Tabs } from '@/shell/controls/Tabs';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { GroupButton } from '@/widgets/groups/GroupButton';
import { GroupList } from '../GroupList';
import { ACTION_FAILED, LOAD_FAILED } from '../groupTexts';
import { FailureNotice } from '../notices';
import { GroupComposer } from './GroupComposer';
import { GroupIntro } from './GroupIntro';
import { GroupRow } from './GroupRow';
import { EMPTY_SECTIONS, type Row, rowsOf, type Section, tabsFor } from './sections';
import type { GroupReading, ShownGroup } from './useGroup';
import type { GroupActions } from './useGroupActions';

interface GroupContentProps {
  page: ShownGroup;
  reading: GroupReading;
  actions: GroupActions;
}

const WAYS_OUT = [
  {
    role: 'owner',
    title: 'Eliminar grupo',
    question: '¿Eliminar el grupo y ocultar todas sus publicaciones?',
    action: 'delete',
  },
  { role: 'member', title: 'Salir del grupo', question: '¿Salir de este grupo?', action: 'leave' },
] as const;

export function GroupContent({ page, reading, actions }: GroupContentProps) {
  const { group, locked } = page;
  const [section, setSection] = useState<Section>('posts');
  const rows = useMemo(() => ({ state: 'ready', items: rowsOf(page, section) }) as const, [page, section]);
  const wayOut = WAYS_OUT.find(({ role }) => role === group.role);
  const button = { secondary: true, disabled: actions.busy };

  const openSection = (next: Section) => {
    setSection(next);
    // Others ask to join or leave while the page is open.
    reloadLoads('group', group.id);
  };

  // The notices stand at the top, and the button that failed may be far below.
  const list = useRef<FlashListRef<Row>>(null);
  useEffect(() => {
    if (actions.hasFailed || reading.hasFailed) list.current?.scrollToOffset({ offset: 0 });
  }, [actions.hasFailed, reading.hasFailed]);

  const header = (
    <>
      <GroupIntro group={group} actions={actions} />
      {actions.hasFailed && <FailureNotice text={ACTION_FAILED} />}
      {reading.hasFailed && <FailureNotice text={LOAD_FAILED} retry={reading.reload} />}
      {locked ? (
        <EmptyState
          icon="lock-closed-outline"
          title="Solicita acceso para ver las publicaciones de este grupo privado."
        />
      ) : (
        <Tabs look="line" tabs={tabsFor(group.role)} chosen={section} onChoose={openSection} />
      )}
      {!locked && section === 'posts' && group.role !== '' && <GroupComposer actions={actions} />}
    </>
  );
  const footer = (
    <>
      {locked && group.requested && (
        <GroupButton {...button} title="Cancelar solicitud" onPress={actions.cancelRequest} />
      )}
      {section === 'posts' && reading.more && (
        <GroupButton {...button} title="Ver más" busy={reading.isLoadingMore} onPress={reading.more} />
      )}
      {wayOut && (
        <GroupButton
          {...button}
          title={wayOut.title}
          onPress={() => actions.confirm(wayOut.question, { action: wayOut.action })}
        />
      )}
      <GroupButton
        secondary
        title="Actualizar"
        icon="refresh"
        disabled={actions.busy || reading.isLoadingMore}
        onPress={reading.reload}
      />
    </>
  );
  return (
    <GroupList
      ref={list}
      load={rows}
      refresh={reading.reload}
      keyOf={(row) => row.key}
      renderRow={(row) => <GroupRow row={row} isOwner={group.role === 'owner'} actions={actions} />}
      header={header}
      footer={footer}
      empty={locked ? null : EMPTY_SECTIONS[section]}
    />
  );
}
