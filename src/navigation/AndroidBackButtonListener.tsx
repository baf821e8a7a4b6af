import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { backButton } from '@/platform/backButton';

type Props = {
  isCustomBackHandlerAndroid?: boolean;
  backHandlerAndroid?: () => void;
  children?: ReactNode;
};

/** Lets a screen answer the phone's back button itself, for instance with a question, while it is open. */
export function AndroidBackButtonListener({
  isCustomBackHandlerAndroid = false,
  backHandlerAndroid,
  children,
}: Props) {
  const isFocused = useIsFocused();
  // Listening anew at each drawing would put the screen before the dialogs that lie over it.
  const answer = useEffectEvent(() => backHandlerAndroid?.());

  useEffect(() => {
    if (!isFocused || !isCustomBackHandlerAndroid) return;
    return backButton.onPress(() => {
      answer();
      return true;
    });
  }, [isFocused, isCustomBackHandlerAndroid]);

  return children;
}
