import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useAskBeforeClosing } from '@/platform/window/useAskBeforeClosing';
import { textOf } from '@/records/fields';
import type { ModerationCase } from '@/records/moderationCase';
import { caseTitle } from '@/services/safety/caseTitle';
import { safetyRequest } from '@/services/safety/safetyRequest';
import { PrimaryButton } from '@/shell/controls/Button';
import { TextField } from '@/shell/controls/TextField';
import { showAlert } from '@/shell/dialogs/showAlert';
import { AppText } from '@/shell/text/AppText';
import { showConnectionFailure } from '@/widgets/safety-menu/safetyAlerts';
import { Card } from '../kit/Card';
import { canAppeal, caseStatusLabel } from './ownCases';

const SHORTEST_APPEAL = 5;
const PROMPT = 'Explica el contexto de tu apelación';

/** One of the user's moderation cases: what was decided, and the way to appeal it. */
export function Appeal({ item }: { item: ModerationCase }) {
  useUiLanguage();
  const appealStatus = textOf(item.appealStatus);
  const reviewNote = textOf(item.reviewNote);
  return (
    <Card role="article">
      <View style={styles.part}>
        <AppText variant="heading" numberOfLines={3}>
          {caseTitle(item.id, textOf(item.title))}
        </AppText>
        <AppText
          phrase="Estado"
          variant="callout"
          weight="semibold"
          color={canAppeal(item) ? 'dangerText' : 'warningText'}
        >
          {` · ${uiText(caseStatusLabel(item))}`}
        </AppText>
        {appealStatus !== '' && (
          <AppText phrase="Apelación" variant="callout" color="accent">
            {` · ${[uiText(appealStatus), textOf(item.appealReviewNote)].filter(Boolean).join(' · ')}`}
          </AppText>
        )}
        {reviewNote !== '' && <AppText variant="callout">{reviewNote}</AppText>}
        {canAppeal(item) && <AppealForm caseId={item.id} />}
      </View>
    </Card>
  );
}

function AppealForm({ caseId }: { caseId: string }) {
  const [text, setText] = useState('');
  useAskBeforeClosing(text !== '');
  const send = () =>
    safetyRequest({ action: 'appeal', caseId, text }).then(() => {
      setText('');
      showAlert('Apelación enviada', 'Administración revisará el contexto y registrará su decisión.');
    }, showConnectionFailure);
  return (
    <View style={styles.form}>
      <TextField
        label={PROMPT}
        placeholder={PROMPT}
        hideLabel
        multiline
        maxLength={1000}
        value={text}
        onChangeText={setText}
      />
      <PrimaryButton title="Solicitar revisión" disabled={text.trim().length < SHORTEST_APPEAL} onPress={send} />
    </View>
  );
}

const styles = StyleSheet.create({ part: { gap: 6, padding: 16 }, form: { gap: 12, marginTop: 8 } });
