export { ModalScreen as default } from '@/settings/ModalScreen';
