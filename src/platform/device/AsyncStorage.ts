export { default as AsyncStorage } from '@react-native-async-storage/async-storage';
export const canStore = true;
