import { fonts, H16, useTheme } from '@/designSystem';
import { FadeInView } from '@/designSystem/status/FadeInView';
import { PlaceHolder } from './PlaceHolder';

/** A line about the offer. */
export function OfferDetails({ text, isLoading }: { text?: string; isLoading?: boolean }) {
  const { operation_text_01 } = useTheme().colors;
  if (isLoading) return <PlaceHolder containerStyle={{ paddingTop: 0 }} />;
  return (
    <FadeInView>
      <H16 fontFamily={fonts.book} color={operation_text_01}>
        {text}
      </H16>
    </FadeInView>
  );
}
