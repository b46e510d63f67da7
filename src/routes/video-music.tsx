export { default } from './video-filter';
