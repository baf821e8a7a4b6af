/*
 * Shows a sample line in each text component, all in the theme's text color and in the font picked
 * by the control.
 */
import {
  H11,
  H12,
  H13,
  H14,
  H15,
  H16,
  H17,
  H20,
  H22,
  H32,
  H40,
  RefText,
  Text,
  useTheme,
} from '@/designSystem';
import { fonts } from '@/designSystem/typography/fonts';
import { translate } from '@/i18n/translate';
import { choice, Inset, Story, story } from '../../storyKit';

/**
 * The names of this record do double duty: they are the React keys and the start of each sample
 * line. The lines appear in the order written here.
 */
const sizes = { H11, H12, H13, H14, H15, H16, H17, H20, H22, H32, H40, Text };
const weights = ['book', 'bookItalic', 'medium', 'mediumItalic', 'bold', 'boldItalic', 'black'] as const;

const sample = (name: string) => `${name} ${translate('settings.favoritePlaces')}`;

export const texts = story({
  title: 'Design System/Typography',
  name: 'Texts',
  controls: { fontFamily: choice(weights, 'book') },
  // RefText stands outside the loop because it needs a variant to set its size, which the other
  // components don't take here.
  Example: ({ controls, story }) => {
    const look = { color: useTheme().colors.text_01, fontFamily: fonts[controls.fontFamily] };
    return (
      <Story story={story}>
        <Inset>
          {Object.entries(sizes).map(([name, SizedText]) => (
            <SizedText key={name} {...look}>
              {sample(name)}
            </SizedText>
          ))}
          <RefText variant="H16" {...look}>
            {sample('RefText')}
          </RefText>
        </Inset>
      </Story>
    );
  },
});
