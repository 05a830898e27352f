import '@/shell/installRandomSource';
import 'expo-router/entry';
