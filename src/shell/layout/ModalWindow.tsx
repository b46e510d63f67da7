import { Modal, type ModalProps } from 'react-native';
import { passOnHardwareBack } from '@/platform/input/hardwareBack';
import { useCloseWithPage } from '../controls/useCloseWithPage';
import { useHardwareBack } from '../controls/useHardwareBack';
import { WindowHosts } from './WindowHosts';

interface Props extends ModalProps {
  onRequestClose: () => void;
}

/**
 * A `Modal` that closes by "back", after what lies in it, and when another page comes to the front. Sheets, toasts and alerts
 * show in it.
 */
export function ModalWindow({ visible = true, onRequestClose, children, ...props }: Props) {
  useHardwareBack(onRequestClose, visible);
  useCloseWithPage(onRequestClose, visible);
  return (
    <Modal visible={visible} onRequestClose={() => passOnHardwareBack(onRequestClose)} {...props}>
      {children}
      <WindowHosts />
    </Modal>
  );
}
