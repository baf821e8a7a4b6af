import { BlurView } from 'expo-blur';
import { StyleSheet } from 'react-native';

/** Blurs what lies under its parent. */
export const Blur = () => <BlurView tint="dark" intensity={10} style={StyleSheet.absoluteFill} />;
