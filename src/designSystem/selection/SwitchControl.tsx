export { Switch as SwitchControl } from 'react-native';
