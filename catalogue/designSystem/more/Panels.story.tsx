/*
 * Shows the slide-down panel, the accessibility modal and the plain modal, each behind a button
 * that opens it. Visibility runs in a loop: useControlled takes the control and returns a value
 * and a setter, the value goes to the panel, and the button and the close handler call the setter.
 * The first two share the same edit and delete buttons as content.
 */
import { View } from 'react-native';
import { Button, H15, Modal, SlideDownPanel, SlideDownPanelDeleteSection, useTheme } from '@/designSystem';
import { AccessibilityModal } from '@/designSystem/panels/AccessibilityModal';
import { translate } from '@/i18n/translate';
import { action, flag, Inset, Story, story, useControlled } from '../../storyKit';

const title = 'Design System/Panels';

/**
 * These buttons only report their presses as actions; neither changes the visibility, so the panel
 * around them stays open until its own close handler runs.
 */
const Actions = () => (
  <SlideDownPanelDeleteSection
    onDeletePress={action('onDeletePress')}
    deleteText={translate('settings.removeApply')}
    onEditPress={action('onEditPress')}
    editText={translate('global.buttons.edit')}
  />
);

export const slideDownPanel = story({
  title,
  name: 'SlideDownPanel',
  controls: { visible: flag(false) },
  Example: ({ controls, story }) => {
    // The panel doesn't close itself here: modalOnRequestClose has to set false, or the value
    // passed as visible would stay true after a close request.
    const [isVisible, setVisible] = useControlled(controls.visible);
    return (
      <Story story={story}>
        <Inset>
          <Button type="primary" text={translate('global.buttons.edit')} onPress={() => setVisible(true)} />
        </Inset>
        <SlideDownPanel
          visible={isVisible}
          headerText={translate('routeplanner.optionsModal.seeAllTrainsTitle')}
          slider={<Actions />}
          modalOnRequestClose={() => setVisible(false)}
        />
      </Story>
    );
  },
});

export const accessibilityModal = story({
  title,
  name: 'AccessibilityModal',
  controls: { isVisible: flag(false) },
  Example: ({ controls, story }) => {
    // The same loop as for the slide-down panel, but this component names its props isVisible and
    // onClose, and takes the buttons as children instead of through slider.
    const [isVisible, setVisible] = useControlled(controls.isVisible);
    return (
      <Story story={story}>
        <Inset>
          <Button type="primary" text={translate('global.buttons.edit')} onPress={() => setVisible(true)} />
        </Inset>
        <AccessibilityModal
          isVisible={isVisible}
          headerText={translate('routeplanner.optionsModal.seeAllTrainsTitle')}
          onClose={() => setVisible(false)}
        >
          <Actions />
        </AccessibilityModal>
      </Story>
    );
  },
});

export const modal = story({
  title,
  name: 'Modal',
  controls: { visible: flag(false) },
  Example: ({ controls, story }) => {
    const [isVisible, setVisible] = useControlled(controls.visible);
    const { text_01, ui_02 } = useTheme().colors;
    return (
      <Story story={story}>
        <Inset>
          <Button type="primary" text={translate('global.buttons.edit')} onPress={() => setVisible(true)} />
        </Inset>
        <Modal visible={isVisible} onClose={() => setVisible(false)}>
          <View style={{ padding: 32, backgroundColor: ui_02 }}>
            <H15 color={text_01}>{translate('global.buttons.close')}</H15>
          </View>
        </Modal>
      </Story>
    );
  },
});
