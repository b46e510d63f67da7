export { default } from '../splash';
