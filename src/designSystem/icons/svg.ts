export { Line, Svg } from 'react-native-svg';
