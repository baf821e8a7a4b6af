import { Image } from 'react-native';

/** A hand whose fingertip is its top left corner. */
export const TutorialPointer = ({ size }: { size: number }) => (
  <Image
    source={require('@/assets/images/pointer.png')}
    style={{ width: size, height: size }}
    accessibilityIgnoresInvertColors
    testID="touchtable.tutorial.pointer"
  />
);
