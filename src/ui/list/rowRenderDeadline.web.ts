import InteractionManager from 'react-native-web/dist/exports/InteractionManager';

// Lists render new rows in the browser's idle time, which an animation can delay for seconds. With
// a deadline, they use a timer instead.
InteractionManager.setDeadline(50);
