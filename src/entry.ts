import 'expo-router/entry';
// In a browser a page's code arrives when the page is opened. These are the pages of a start: named here, they come
// with the first script instead of one request after another.
import '@/routes/_layout';
import '@/routes/index';
import '@/routes/(auth)/login';
import '@/routes/(tabs)/_layout';
import '@/routes/(tabs)/index';
