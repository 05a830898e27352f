declare module 'react-native-web/dist/exports/InteractionManager' {
  const InteractionManager: { setDeadline: (milliseconds: number) => void };
  export default InteractionManager;
}
