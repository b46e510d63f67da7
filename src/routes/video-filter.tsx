export { VideoFilter as default } from '@/creation/trim/PlaceholderScreens';
