export { TabsLayout as default } from '@/shell/start/tabs/TabsLayout';
