import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { GROUP_LIMITS, GROUP_PRIVACIES, GROUP_TOPICS } from '@/records/groups';
import { useUid } from '@/services/session';
import { Chip } from '@/shell/controls/Chip';
import { TextField } from '@/shell/controls/TextField';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
import { GroupButton } from '@/widgets/groups/GroupButton';
import { GroupHeader } from '@/widgets/groups/GroupHeader';
import { GroupHero } from '../GroupHero';
import { groupStyles } from '../groupStyles';
import { ACTION_FAILED, topics } from '../groupTexts';
import { FailureNotice, SignInPrompt } from '../notices';
import { PrivacyChoice } from './PrivacyChoice';
import { useGroupForm } from './useGroupForm';

export function CreateGroupScreen() {
  const uid = useUid();
  return (
    <Page scrolls header={<GroupHeader title="Crear grupo" />} contentStyle={groupStyles.column}>
      {uid ? <GroupForm /> : <SignInPrompt />}
    </Page>
  );
}

function GroupForm() {
  const { draft, change, isComplete, busy, hasFailed, create } = useGroupForm();
  return (
    <>
      <GroupHero
        title="Un espacio para los tuyos"
        text="Empieza con un nombre. Después podrás invitar a tus seguidores."
      />
      <TextField
        label="Nombre del grupo"
        placeholder="Por ejemplo: Mi comunidad gamer"
        maxLength={GROUP_LIMITS.name.max}
        editable={!busy}
        value={draft.name}
        onChangeText={(name) => change({ name })}
      />
      <TextField
        multiline
        label="Descripción"
        placeholder="¿De qué se hablará en tu grupo?"
        maxLength={GROUP_LIMITS.description.max}
        editable={!busy}
        value={draft.description}
        onChangeText={(description) => change({ description })}
      />
      <Choices label="Tema" style={groupStyles.buttons}>
        {GROUP_TOPICS.map((topic) => (
          <Chip
            key={topic}
            {...topics[topic]}
            chosen={draft.topic === topic}
            disabled={busy}
            onPress={() => change({ topic })}
          />
        ))}
      </Choices>
      <Choices label="Privacidad" style={styles.stack}>
        {GROUP_PRIVACIES.map((privacy) => (
          <PrivacyChoice
            key={privacy}
            privacy={privacy}
            chosen={draft.privacy === privacy}
            disabled={busy}
            onPress={() => change({ privacy })}
          />
        ))}
      </Choices>
      {hasFailed && <FailureNotice text={ACTION_FAILED} />}
      <GroupButton title={busy ? 'Creando grupo…' : 'Crear grupo'} disabled={busy || !isComplete} onPress={create} />
    </>
  );
}

function Choices({ label, style, children }: { label: string; style: StyleProp<ViewStyle>; children: ReactNode }) {
  useUiLanguage();
  return (
    <View style={styles.stack}>
      <AppText aria-hidden phrase={label} variant="note" weight="semibold" />
      <View role="radiogroup" aria-label={uiText(label)} style={style}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ stack: { gap: 8 } });
