import InteractionManager from 'react-native-web/dist/exports/InteractionManager';

// Lists leave new rows to the browser's idle time, and beside a running animation there can be none
// for seconds. With a deadline they use a timer.
InteractionManager.setDeadline(50);
