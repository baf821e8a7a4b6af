/*
 * Shows Button in five types under fixed headings, then once more in a type chosen by control. One
 * object of shared props feeds all six, so a change to the text, style or disabled control shows
 * on every variant at once.
 */
import { Button } from '@/designSystem';
import { action, choice, flag, Inset, object, Story, story, TryIt, text, UseCase } from '../storyKit';

/**
 * The literal types are kept by "as const", so a chosen value still fits the type prop of Button.
 */
const types = ['primary', 'secondary', 'tertiary', 'inverse', 'link'] as const;

export const button = story({
  title: 'Design System',
  name: 'Button',
  controls: {
    Type: choice(types, 'primary'),
    Disable: flag(false),
    style: object({ marginTop: 0 }),
    buttonText: text('Button Text'),
  },
  Example: ({ controls: { Type, Disable, style, buttonText }, story }) => {
    // Holds no type, as each button sets its own after the spread. The control Disable is renamed
    // here to the prop disabled.
    const shared = { disabled: Disable, style, text: buttonText, onPress: action('buttonClicked') };
    return (
      <Story story={story}>
        <UseCase title="Primary">
          <Inset>
            <Button {...shared} type="primary" accessibilityValue={{ text: 'Button text primary variant' }} />
          </Inset>
        </UseCase>
        <UseCase title="Secondary">
          <Inset>
            <Button {...shared} type="secondary" />
          </Inset>
        </UseCase>
        <UseCase title="Tertiary">
          <Inset>
            <Button {...shared} type="tertiary" />
          </Inset>
        </UseCase>
        <UseCase title="Inverse">
          <Inset>
            <Button {...shared} type="inverse" />
          </Inset>
        </UseCase>
        <UseCase title="Link">
          <Inset>
            <Button {...shared} type="link" />
          </Inset>
        </UseCase>
        <TryIt>
          <Inset>
            <Button {...shared} type={Type} />
          </Inset>
        </TryIt>
      </Story>
    );
  },
});
