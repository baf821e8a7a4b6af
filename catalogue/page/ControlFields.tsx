import { useObservable } from '@/platform/observable';
import { address, changeSetting } from '../address';
import type { Control, Controls } from '../storyKit/controls';
import { Section } from './Section';

type ControlFieldsProps = { title: string; controls: Controls; prefix?: string };

export function ControlFields({ title, controls, prefix = '' }: ControlFieldsProps) {
  const { settings } = useObservable(address);
  const labels = Object.entries(controls);
  if (labels.length === 0) return null;
  return (
    <Section title={title}>
      {labels.map(([label, control]) => (
        // biome-ignore lint/a11y/noLabelWithoutControl: the field is one
        <label key={label}>
          <span>{label}</span>
          <Field
            control={control}
            value={settings.get(prefix + label) ?? control.initial}
            onChange={(value) => changeSetting(prefix + label, value)}
          />
        </label>
      ))}
    </Section>
  );
}

type FieldProps = { control: Control; value: string; onChange: (value: string) => void };

function Field({ control: { kind, choices }, value, onChange }: FieldProps) {
  const change = ({ target }: { target: { value: string } }) => onChange(target.value);
  switch (kind) {
    case 'flag':
      return (
        <input
          type="checkbox"
          checked={value === 'true'}
          onChange={({ target }) => onChange(String(target.checked))}
        />
      );
    case 'choice':
      return (
        <select value={value} onChange={change}>
          {choices?.map((one) => (
            <option key={one}>{one}</option>
          ))}
        </select>
      );
    case 'colour':
      return <input type="color" value={inDigits(value)} onChange={change} />;
    default:
      return <input type={kind} value={value} onChange={change} />;
  }
}

/** The browser's field knows colours by their digits alone, not by their names. */
function inDigits(colour: string): string {
  const drawing = document.createElement('canvas').getContext('2d');
  if (!drawing) return colour;
  drawing.fillStyle = colour;
  return drawing.fillStyle;
}
