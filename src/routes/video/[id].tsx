export { default } from './videoDetailV2';
