import { BoxInfo } from '@/features/Trip/components/BoxInfo';
import { story } from '../storyKit';

export const boxInfo = story({
  title: 'Design System/Trip',
  name: 'BoxInfo',
  Example: () => <BoxInfo transport={{ name: 'name' }} direction="Direction" />,
});
