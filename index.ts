import '@/shell/installRandomSource';
import '@/shell/enterFromLink';
import 'expo-router/entry';
