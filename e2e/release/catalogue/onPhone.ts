import { newPhone } from '../kit/phone';
import { isText, textOf, type View } from '../kit/views';
import { atRest, screen } from './place';

/** Also those that fade in. */
const textsWithin = (view: View): View[] => {
  if (view.props.display === 'none') return [];
  return isText(view) ? [view] : view.children.flatMap(textsWithin);
};

/** The catalogue on a phone whose pixels are as large as the browser's. Android's letters have the same sizes. */
export async function openOnPhone(folder: string) {
  const phone = await newPhone({
    system: 'android',
    folder,
    window: { ...screen, scale: 1 },
    insets: { top: 0, bottom: 0 },
  });
  phone.start();
  await phone.see('Change Theme');

  return {
    complaints: phone.complaints,
    end: phone.end,
    layoutFaults: phone.layoutFaults,
    open: async (story: string) => {
      phone.native().openLink(`velmora://catalogue#/${story}`);
      await phone.seeTestId(story);
    },
    look: () =>
      atRest(() =>
        phone
          .native()
          .allRoots()
          .flatMap(textsWithin)
          .map((view) => {
            const { lines, ...box } = phone.native().boxOf(view);
            return { text: textOf(view), lines: lines?.shown, ...box };
          }),
      ),
  };
}
