import { useWelcome } from '@/app/permissionsModal/useWelcome';
import { PlaceholderScreen } from '@/navigation/PlaceholderScreen';
import type { ScreenProps } from '@/navigation/screenNavigation';

export function Home({ navigation }: ScreenProps) {
  useWelcome(navigation);
  return <PlaceholderScreen navigation={navigation} />;
}
