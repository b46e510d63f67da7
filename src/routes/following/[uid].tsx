export { default } from '../followers/[uid]';
