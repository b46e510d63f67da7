import { StyleSheet, View } from 'react-native';
import { errorCode } from '@/platform/errorCode';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { SecondaryButton } from '@/shell/controls/Button';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { AppText } from '@/shell/text/AppText';
import { Card } from '../kit/Card';
import { Appeal } from './Appeal';
import { useOwnCases } from './ownCases';

export function MyModerationCases() {
  return (
    <View style={styles.block}>
      <AppText phrase="Estado de mi contenido" role="heading" aria-level={2} variant="title" />
      <AppText
        phrase="Un video se suspende al recibir 20 reportes del mismo motivo de usuarios distintos. Aquí puedes ver las decisiones y contactar con administración."
        variant="callout"
        color="secondaryText"
      />
      <Cases />
    </View>
  );
}

function Cases() {
  const load = useOwnCases();
  if (load.state === 'loading') return <VeskLoader />;
  if (load.state === 'error') {
    const failure =
      errorCode(load.error) === 'permission-denied'
        ? 'No se pudo acceder a tus decisiones de seguridad. Vuelve a iniciar sesión.'
        : 'No se pudo cargar. Comprueba tu conexión e inténtalo de nuevo.';
    return (
      <Card>
        <View style={styles.failure}>
          <AppText role="alert" phrase={failure} variant="callout" />
          <SecondaryButton title="Reintentar" onPress={load.retry} />
        </View>
      </Card>
    );
  }
  if (load.items.length > 0) return load.items.map((item) => <Appeal key={item.id} item={item} />);
  return (
    <Card>
      <EmptyState
        icon="checkmark-circle-outline"
        title="No hay restricciones en tu contenido"
        text="Aquí aparecerán los videos suspendidos y las decisiones de seguridad."
      />
    </Card>
  );
}

const styles = StyleSheet.create({ block: { gap: 12, marginTop: 12 }, failure: { gap: 12, padding: 16 } });
