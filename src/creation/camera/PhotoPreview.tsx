import { StyleSheet } from 'react-native';
import { IconButton } from '@/shell/controls/IconButton';
import { Picture } from '@/shell/media/Picture';
import { StepFooter } from '../StepFooter';
import { StageHeader } from '../stage/StageHeader';

interface Props {
  photo: string;
  onDrop: () => void;
  onKeep: () => void;
}

export function PhotoPreview({ photo, onDrop, onKeep }: Props) {
  return (
    <>
      <StageHeader title="Vista previa" start={<IconButton icon="close" label="Cerrar" onPress={onDrop} />} />
      <Picture source={photo} contentFit="contain" style={styles.photo} />
      <StepFooter other={{ title: 'Repetir', onPress: onDrop }} next={{ title: 'Continuar', onPress: onKeep }} />
    </>
  );
}

const styles = StyleSheet.create({ photo: { flex: 1 } });
