import { ScrollView, StyleSheet } from 'react-native';
import { ToolButton } from '../stage/ToolButton';
import { TOOL_PANELS, type ToolPanel } from './toolPanels';

const PANELS = Object.keys(TOOL_PANELS) as ToolPanel[];

interface Props {
  isTrimming: boolean;
  disabled: boolean;
  onTrim: () => void;
  onOpen: (panel: ToolPanel) => void;
}

/** Stands at the right of the video, and scrolls where that is too low for it. */
export function EditorToolColumn({ isTrimming, disabled, onTrim, onOpen }: Props) {
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={styles.column} contentContainerStyle={styles.tools}>
      <ToolButton icon="cut-outline" label="Recortar" on={isTrimming} disabled={disabled} onPress={onTrim} />
      {PANELS.map((panel) => (
        <ToolButton key={panel} {...TOOL_PANELS[panel]} disabled={disabled} onPress={() => onOpen(panel)} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  column: { position: 'absolute', top: 0, right: 6, maxHeight: '100%' },
  tools: { gap: 10, paddingVertical: 10 },
});
