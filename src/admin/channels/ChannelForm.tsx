import { StyleSheet, View } from 'react-native';
import { DangerButton, PrimaryButton, SecondaryButton } from '@/shell/controls/Button';
import { Picture } from '@/shell/media/Picture';
import { isReason } from '../changes';
import { LineField } from '../parts/NoteField';
import { Panel } from '../parts/Panel';
import { StateBadge } from '../parts/StateBadge';
import { Heading, Hint } from '../parts/texts';
import type { ChannelReview } from './channelReviews';
import type { ChannelReviews } from './useChannelReviews';

export function ChannelForm({ channel, reviews }: { channel: ChannelReview; reviews: ChannelReviews }) {
  const { working, edit, save } = reviews;
  const { official, evidence, note } = channel;
  const disabled = working || !isReason(note);
  return (
    <Panel>
      <View style={styles.identity}>
        <Picture source={channel.avatar} fallback={null} style={styles.avatar} />
        <View style={styles.names}>
          <Heading aria-level={3}>{channel.name}</Heading>
          <Hint selectable>{channel.id}</Hint>
        </View>
      </View>
      <SecondaryButton
        title="Abrir canal para comprobar identidad"
        iconEnd="open-outline"
        disabled={working}
        onPress={() => reviews.openPage(channel)}
      />
      <StateBadge
        phrase={official ? 'Oficial · Revisado por Korvex' : 'Sin insignia de revisión'}
        tone={official ? 'good' : 'neutral'}
      />
      <LineField
        label="Enlace HTTPS de evidencia oficial"
        inputMode="url"
        maxLength={1000}
        editable={!working}
        value={evidence}
        onChangeText={(text) => edit({ ...channel, evidence: text })}
      />
      <LineField
        label="Motivo y comprobaciones de la revisión"
        multiline
        maxLength={2000}
        editable={!working}
        value={note}
        onChangeText={(text) => edit({ ...channel, note: text })}
      />
      <PrimaryButton
        title="Confirmar canal oficial revisado"
        disabled={disabled || !evidence.trim().startsWith('https://')}
        onPress={() => save({ ...channel, official: true })}
      />
      {official && (
        <DangerButton
          title="Retirar insignia de Korvex"
          disabled={disabled}
          onPress={() => save({ ...channel, official: false })}
        />
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  identity: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  avatar: { width: 52, height: 52, borderRadius: 26 },
  names: { flex: 1 },
});
