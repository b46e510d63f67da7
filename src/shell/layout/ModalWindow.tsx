import { Modal, type ModalProps } from 'react-native';
import { passOnHardwareBack } from '@/platform/input/hardwareBack';
import { useHardwareBack } from '../controls/useHardwareBack';
import { WindowHosts } from './WindowHosts';

interface Props extends ModalProps {
  onRequestClose: () => void;
}

/** A `Modal` that "back" closes, after what lies in it, and in which sheets, toasts and alerts show. */
export function ModalWindow({ visible = true, onRequestClose, children, ...props }: Props) {
  useHardwareBack(onRequestClose, visible);
  return (
    <Modal visible={visible} onRequestClose={() => passOnHardwareBack(onRequestClose)} {...props}>
      {children}
      <WindowHosts />
    </Modal>
  );
}
