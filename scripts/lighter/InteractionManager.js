// The stack navigator asks for all of react-native to get at this one name.
export { default as InteractionManager } from 'react-native-web/dist/exports/InteractionManager';
