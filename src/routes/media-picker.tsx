export { MediaPickerScreen as default } from '@/creation/gallery/MediaPickerScreen';
