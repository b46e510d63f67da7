export { default } from '../admin';
