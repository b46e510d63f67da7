/*
 * Two pages share one frame: a header with a close button, a middle part that takes the room left
 * over, and a large button below. Both buttons only go back, so the lower one stores nothing and
 * hands nothing on.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/shell/controls/Button';
import { IconButton } from '@/shell/controls/IconButton';
import { useGoBack } from '@/shell/controls/useGoBack';
import { usePageBottom } from '@/shell/layout/Page';
import { ClipView } from '@/shell/media/ClipView';
import { AppText } from '@/shell/text/AppText';
import { Stage } from '@/widgets/Stage';
import { StageHeader } from '../stage/StageHeader';

/* Pages that only their addresses lead to, and that change nothing: covers, filters and music are the editor's. */

export function VideoCover({ video }: { video?: string }) {
  // Without a video the middle stays empty, and both buttons still work.
  return (
    <Placeholder title="Seleccionar portada" button="Usar esta portada">
      {video ? <ClipView uri={video} playing={false} controls style={styles.player} /> : null}
    </Placeholder>
  );
}

export function VideoFilter() {
  return (
    <Placeholder title="Filtros" button="Aplicar filtro">
      <AppText phrase="Aquí podrás aplicar filtros al video." color="secondaryText" centered style={styles.text} />
    </Placeholder>
  );
}

function Placeholder({ title, button, children }: { title: string; button: string; children: ReactNode }) {
  const goBack = useGoBack();
  // Known only at render, so it is set beside the button's fixed style instead of within it.
  const marginBottom = usePageBottom();
  return (
    <Stage>
      <StageHeader title={title} start={<IconButton icon="close" label="Cerrar" onPress={goBack} />} />
      <View style={styles.player}>{children}</View>
      <PrimaryButton title={button} onPress={goBack} style={[styles.button, { marginBottom }]} />
    </Stage>
  );
}

/**
 * The player style serves both the frame around the content and the clip inside it: each has to
 * stretch for the clip to fill the middle.
 */
const styles = StyleSheet.create({
  player: { flex: 1 },
  text: { margin: 'auto', padding: 24 },
  button: { alignSelf: 'center', minWidth: 260, marginTop: 16 },
});
