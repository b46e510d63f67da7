import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { requestAppReview } from '@/platform/outside/storeReview';
import { PrimaryButton } from '@/shell/controls/Button';
import { showAlert } from '@/shell/dialogs/showAlert';
import { Page } from '@/shell/layout/Page';
import { GroupHeader } from '@/widgets/groups/GroupHeader';
import { Card } from '../kit/Card';
import { MenuItem } from '../kit/MenuItem';
import { Footnote, Intro } from '../kit/SettingsPage';

export function RateApp() {
  useUiLanguage();
  const [requested, setRequested] = useState(false);
  const rate = () =>
    requestAppReview().then(
      () => setRequested(true),
      () => showAlert('No se pudo abrir la tienda. Inténtalo de nuevo.'),
    );
  return (
    <Page header={<GroupHeader title="Valorar Korvex" fallback="/" />} scrolls contentStyle={styles.column}>
      <Card>
        <View style={styles.invitation}>
          <Intro
            icon="star-outline"
            title={uiText('¿Qué tal va Korvex?')}
            text={uiText(
              'Tu opinión nos ayuda a mejorar la app. Puedes valorarla en la tienda o enviar comentarios al equipo.',
            )}
          />
          <PrimaryButton title="Valorar Korvex" onPress={rate} />
          {requested && <Footnote text={uiText('Si el diálogo no aparece, abre la tienda para dejar tu reseña.')} />}
        </View>
      </Card>
      <Card>
        <MenuItem
          icon="chatbubble-ellipses-outline"
          title={uiText('Enviar comentarios')}
          subtitle={uiText('Cuéntanos qué funciona bien y qué podemos mejorar.')}
          path="/menu/support"
        />
      </Card>
    </Page>
  );
}

const styles = StyleSheet.create({ column: { maxWidth: 560 }, invitation: { gap: 12, padding: 18 } });
